import type { Address } from "./Address.ts";

export interface Branch {
  branchId: string;
  businessId?: string;
  name: string;
  imageUrl?: string;
  website?: string;
  /** ISO region of the dialling code, such as "MY". */
  countryCode?: string;
  contacts?: BranchContacts;
  weeklyOpeningHours?: WeeklyOpeningHours;
  hideFromOnline?: boolean;
  schedulingSettings?: SchedulingSettings;
  /** Where older records keep the option of the scheduling settings. */
  bypassWarningOption?: BypassWarningOption;
  /** ISO 8601 duration: how far ahead customers may book. */
  bookingAdvanceDate?: string;
  /** "none" or the ISO 8601 duration before an appointment at which its customer is reminded. */
  defaultReminderPeriod?: string;
}

export interface BranchContacts {
  email?: string;
  phoneNo?: string;
  address?: Address;
  /** A link that leads there on a map. */
  addressUrl?: string;
}

/** Sunday is "0"; a missing day is closed. */
export type WeekdayNumber = "0" | "1" | "2" | "3" | "4" | "5" | "6";

export type WeeklyOpeningHours = Partial<Record<WeekdayNumber, OpeningDay>>;

interface OpeningDay {
  active?: boolean;
  slots?: OpeningSlot[];
}

/** "HH:mm" or "HH:mm:ss" on the clock of the business's zone. */
export interface OpeningSlot {
  start?: string;
  end?: string;
}

export type BypassWarningOption = "alwaysProceed" | "askEachTime";

interface SchedulingSettings {
  useCustomBookingSlots?: boolean;
  customBookingSlots?: WeeklyOpeningHours;
  /** How many appointments the branch takes at once; 1 where it is missing. */
  slots?: number | null;
  /** ISO 8601 durations. */
  nextAvailableBookingGap?: string;
  slotResolution?: string;
  slotEvaluationStrategy?: "optimised" | "consistent";
  alwaysSendBookingConfirmation?: "alwaysSend" | "neverSend" | "askEachTime";
  bypassWarningOption?: BypassWarningOption;
}
