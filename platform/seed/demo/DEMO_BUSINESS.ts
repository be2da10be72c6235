/*
 * Holds the fixed records of a demo business and its three branches, and the function that builds
 * a week of opening hours. The branches carry the business id and call openOn while the module
 * loads, which works because function declarations are hoisted. The exported branch ids let other
 * records refer to a branch without repeating its text.
 */
import type { Branch, OpeningSlot, WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import { SEED_TIME_ZONE } from "../localTime.ts";

export const DEMO_BUSINESS_ID = "seri-melati";
export const CURRENCY = "myr";

export const DEMO_BUSINESS: Business = {
  businessId: DEMO_BUSINESS_ID,
  name: "Seri Melati Hair & Spa",
  shortcode: "serimelati",
  website: "https://serimelati.example",
  country: "MY",
  currency: CURRENCY,
  timeZone: SEED_TIME_ZONE,
  regulatory: {
    malaysia: {
      registrationType: "businessRegNo",
      registrationId: "202001000000",
      sstId: "W10-0000-32000000",
      tinId: "C0000000000",
      miscCode: "96020",
      misDescription: "HAIRDRESSING AND OTHER BEAUTY TREATMENT",
      companyType: "Sdn.Bhd.",
    },
  },
  admins: [{ userId: "aisyah" }],
  orvellaVersion: "tessaro",
};

/**
 * Branch ids, used both in the records below and in the branches that members belong to. Use these
 * constants so that a lookup by id finds its branch.
 */
export const BANGSAR = "bangsar";
export const GURNEY = "gurney";
export const TERMINAL = "terminal";

/**
 * The branches differ on purpose in hours, slots, reminders and confirmation settings, and
 * optional settings are left out in places. Periods are ISO 8601 durations, where the T matters:
 * P1M is a month, PT30M is thirty minutes.
 */
export const DEMO_BRANCHES: Branch[] = [
  {
    branchId: BANGSAR,
    businessId: DEMO_BUSINESS_ID,
    name: "Bangsar",
    countryCode: "MY",
    contacts: {
      email: "bangsar@orvella.example",
      phoneNo: "+60320000101",
      address: {
        address1: "28 Jalan Telawi 3",
        address2: "Level 1",
        city: "Kuala Lumpur",
        postalCode: "59100",
        province: "Wilayah Persekutuan",
        country: "Malaysia",
      },
    },
    weeklyOpeningHours: openOn([0, 1, 2, 3, 4, 5, 6], [{ start: "10:00", end: "21:00" }]),
    schedulingSettings: {
      slots: 6,
      nextAvailableBookingGap: "PT2H",
      slotResolution: "PT30M",
      slotEvaluationStrategy: "optimised",
      alwaysSendBookingConfirmation: "askEachTime",
      bypassWarningOption: "askEachTime",
    },
    bookingAdvanceDate: "P1M",
    defaultReminderPeriod: "P1D",
  },
  {
    branchId: GURNEY,
    businessId: DEMO_BUSINESS_ID,
    name: "Gurney, Penang",
    countryCode: "MY",
    contacts: {
      email: "gurney@orvella.example",
      phoneNo: "+6040000102",
      address: {
        address1: "170 Persiaran Gurney",
        address2: "3A-07",
        city: "George Town",
        postalCode: "10250",
        province: "Pulau Pinang",
        country: "Malaysia",
      },
    },
    // Closed on Mondays, with a break in the afternoon.
    weeklyOpeningHours: openOn(
      [0, 2, 3, 4, 5, 6],
      [
        { start: "10:00", end: "14:00" },
        { start: "15:00", end: "20:00" },
      ],
    ),
    schedulingSettings: { slots: 3, alwaysSendBookingConfirmation: "alwaysSend" },
    bookingAdvanceDate: "P3M",
    defaultReminderPeriod: "PT5H",
  },
  {
    branchId: TERMINAL,
    businessId: DEMO_BUSINESS_ID,
    name: "Transit Spa, KLIA",
    countryCode: "MY",
    contacts: {
      email: "klia@orvella.example",
      phoneNo: "+60380000103",
      address: {
        address1: "Terminal 1, Level 5",
        city: "Sepang",
        postalCode: "64000",
        province: "Selangor",
        country: "Malaysia",
      },
    },
    // Travellers come at any hour.
    weeklyOpeningHours: openOn([0, 1, 2, 3, 4, 5, 6], [{ start: "00:00", end: "23:59" }]),
    schedulingSettings: {
      slots: 4,
      alwaysSendBookingConfirmation: "neverSend",
      bypassWarningOption: "alwaysProceed",
    },
    bookingAdvanceDate: "P14D",
    defaultReminderPeriod: "PT1H",
  },
];

/**
 * Weekdays count from 0 for Sunday, so a list without 1 is closed on Mondays. Numbers outside 0 to
 * 6 are ignored, and an empty list gives a week that is closed throughout.
 */
export function openOn(weekdays: number[], slots: OpeningSlot[]): WeeklyOpeningHours {
  // All seven days get an entry, closed ones too, with active false and no slots. openOn([0, 2],
  // slots) thus marks "0" and "2" as active and the other five as closed.
  const days = [0, 1, 2, 3, 4, 5, 6].map((weekday) => {
    const active = weekdays.includes(weekday);
    // The open days share the same slots array, so changing it in place for one day would change
    // the others as well.
    return [String(weekday), { active, slots: active ? slots : [] }];
  });
  return Object.fromEntries(days);
}
