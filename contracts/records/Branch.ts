export interface Branch {
  branchId: string;
  businessId?: string;
  name: string;
  imageUrl?: string;
  contacts?: BranchContacts;
  weeklyOpeningHours?: WeeklyOpeningHours;
  hideFromOnline?: boolean;
  schedulingSettings?: SchedulingSettings;
  bookingAdvanceDate?: string;
  /** ISO 8601 duration before an appointment at which its customer is reminded. */
  defaultReminderPeriod?: string;
}

export interface BranchContacts {
  email?: string;
  phoneNo?: string;
  address?: string;
}

export type Weekday = "monday" | "tuesday" | "wednesday" | "thursday" | "friday" | "saturday" | "sunday";

/** "HH:mm" or "HH:mm:ss" in the business's zone. */
export interface OpeningSlot {
  start: string;
  end: string;
}

export type WeeklyOpeningHours = Partial<Record<Weekday, { slots: OpeningSlot[] }>>;

export interface SchedulingSettings {
  alwaysSendBookingConfirmation?: string;
  bypassWarningOption?: string;
}
