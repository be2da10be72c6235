/*
 * Pins down what members may do with bookings and how bookings, their history, prices,
 * placeholders and repetitions are put into words. The functions under test get plain objects and
 * small lookup stubs, so no service is called. Texts come from the real English locale, loaded
 * before the first test, which means that a change of wording there can fail a test here. The two
 * permission tests share one list of events and depend on its order; the two on repetitions share
 * a start and a helper that writes the expected rule.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import i18next from "i18next";
import { expect, test } from "vitest";
import type { Booking } from "../../../contracts/records/Booking.ts";
import app from "../../../public/locales/en/app.json" with { type: "json" };
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import {
  canEditBooking,
  canSaveBooking,
  getNonDeletableBookings,
  getVisibleBookings,
} from "./bookingAccess.ts";
import { listBookingBadges } from "./bookingBadges.ts";
import { formatServicePrice } from "./bookingServices.ts";
import { buildTemplateVariables } from "./buildTemplateVariables.ts";
import { formatAuditValue } from "./formatAuditValue.ts";
import {
  buildCustomRecurrenceRule,
  type CustomRecurrenceRuleFormValues,
  getRecurrencePresetOptions,
} from "./recurrence/recurrenceOptions.ts";

/**
 * Eight hours ahead of UTC, so a result worked out in UTC by mistake lands on another day or month
 * in the cases below.
 */
const timeZone = "Asia/Kuala_Lumpur";
/**
 * It can be taken out before `init`, as i18next binds its methods to the instance and looks texts
 * up when called.
 */
const { t } = i18next;

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

/**
 * The order counts: the expected ids are joined in it, and the next test takes the first four by
 * position.
 */
const events: Booking[] = [
  { bookingId: "own", staffIds: ["me"] },
  { bookingId: "other", staffIds: ["you"] },
  { bookingId: "closed", type: "Blocker", subType: "BranchBlocker", staffIds: ["me"] },
  { bookingId: "lunch", type: "Blocker", subType: "PersonalBlocker", staffIds: ["me"] },
  { bookingId: "leave", type: "Blocker", subType: "PersonalBlocker", staffIds: ["you"] },
];
const ALL = "own other closed lunch leave";

// The columns are the level for all bookings, the level for one's own, then the ids seen, editable
// and not deletable. In the third row, 0 and 3 show what carries "me", yet the branch blocker
// among it can be neither edited nor deleted. Level 2 for one's own is enough to edit but not to
// delete. Without any level for all, everything is seen and nothing can be changed.
test.each([
  [3, 0, ALL, ALL, ""],
  [1, 2, ALL, "own lunch", ALL],
  [0, 3, "own closed lunch", "own lunch", "other closed leave"],
  [0, 0, "closed lunch", "", ALL],
  [undefined, 0, ALL, "", ALL],
])(
  "with level %s for all and %s for their own, a member sees %j, edits %j and cannot delete %j",
  (all, own, ...ids) => {
    const access = { allBookingPermissionLevel: all, ownBookingPermissionLevel: own, userId: "me" };
    const lists = [
      getVisibleBookings({ ...access, events }),
      events.filter((event) => canEditBooking({ ...access, event })),
      getNonDeletableBookings({ ...access, selectedBookings: events }).nonDeletableBookings,
    ];
    // Joined ids compare the order as well, and an empty list becomes the empty string of the
    // table.
    expect(lists.map((list) => list.map(({ bookingId }) => bookingId).join(" "))).toEqual(ids);
  },
);

test("who may only book themselves saves neither a closed branch nor a booking that is or becomes another's", () => {
  const [own, other, closed, lunch] = events as [Booking, Booking, Booking, Booking];
  // The id "create" marks a new booking. The edits are another's booking turned into one's own, a
  // personal blocker turned into a branch blocker, and a personal blocker left as it is.
  const judge = (all: number, level: number) => {
    const access = { allBookingPermissionLevel: all, ownBookingPermissionLevel: level, userId: "me" };
    return {
      created: [own, other, closed, lunch].map((event) =>
        canSaveBooking({ ...access, event: { ...event, bookingId: "create" } }),
      ),
      edited: [
        canSaveBooking({ ...access, event: own, stored: other }),
        canSaveBooking({ ...access, event: closed, stored: lunch }),
        canSaveBooking({ ...access, event: lunch, stored: lunch }),
      ],
    };
  };
  // An edit has to be allowed for both the stored and the submitted booking: the first is refused
  // for what is stored, the second for what it would become.
  expect(judge(0, 2)).toEqual({ created: [true, false, false, true], edited: [false, false, true] });
  // Level 2 for all does not make up for level 1 for one's own when creating: "own" and "lunch"
  // are refused, while all three edits pass.
  expect(judge(2, 1)).toEqual({ created: [false, true, true, false], edited: [true, true, true] });
});

test("badges tell of time, money and birthdays, and of a blocker only its kind", () => {
  // Still February in UTC.
  const startTime = Date.parse("2020-03-01T07:00+08:00") / 1000;
  // It starts on 1 March in the business's zone but on 29 February, 23:00, in UTC. The badge for
  // the birthday on 31 March therefore needs the local month, and "13-01" has no valid month to
  // match. An update 59 minutes ago still counts as NEW.
  const booking: Booking = {
    bookingId: "1",
    startTime,
    endTime: startTime + 60,
    updatedAt: nowInSeconds() - 59 * 60,
    status: "CONFIRMED",
    subType: "AdminBooking",
    attendanceStatus: "ATTENDED",
    payments: [
      { id: "1", purpose: "GENERAL" },
      { id: "2", purpose: "DEPOSIT" },
    ],
    customers: [{ birthdayMonthDay: "13-01" }, { birthdayMonthDay: "03-31" }],
  };
  const lasting = ["ATTENDED", "CONFIRMED", "AdminBooking", "DEPOSIT_PAID", "PAID", "BIRTHDAY"];
  expect(listBookingBadges(booking, timeZone)).toEqual(["PAST", "NEW", ...lasting]);
  // The third argument leaves out PAST and NEW, the two that depend on the present moment.
  expect(listBookingBadges(booking, timeZone, true)).toEqual(lasting);
  const blocker: Booking = {
    ...booking,
    type: "Blocker",
    subType: "BranchBlocker",
    updatedAt: nowInSeconds() - 61 * 60,
  };
  expect(listBookingBadges(blocker, timeZone)).toEqual(["BranchBlocker"]);
});

test("a class is paid once each guest's place is, and any other visit by one sale", () => {
  // There are three guests throughout. With a `slotCount` of 1, one place paid is a part, and 1 +
  // 2 places cover all three; with a `slotCount` of 3, a single payment for one place is enough.
  const readBadges = (slotCount: number, ...places: number[]) =>
    listBookingBadges(
      {
        bookingId: "class",
        customers: [{}, {}, {}],
        cart: { items: [{ id: "yoga", slotCount }] },
        payments: places.map((count, index) => ({ id: `${index}`, purpose: "GENERAL", places: count })),
      },
      timeZone,
    );
  expect([readBadges(1), readBadges(1, 1), readBadges(1, 1, 2), readBadges(3, 1)]).toEqual([
    [],
    ["PAID_IN_PART"],
    ["PAID"],
    ["PAID"],
  ]);
});

// The first value is 16:00 UTC on 10 June, hence midnight of the 11th here. Unreadable times and
// unknown members become a dash, whereas a member list that is not JSON is shown as it stands.
test.each([
  ["startTime", "1749571200", "June 11, 2025, 12:00 am"],
  ["endTime", "soon", "-"],
  ["status", "PENDING_CUSTOM_PAYMENT", "Pending custom payment"],
  ["members", '["ann","gone"]', "Ann Lee, -"],
  ["members", "not json", "not json"],
  ["service", "cut,cut", "Cut, Cut"],
  ["note", "", "-"],
])("the history writes the %s %j as %j", (attr, value, text) => {
  const ann = { userId: "ann", businessId: "", userEmail: "", userFirstName: "Ann", userLastName: "Lee" };
  const getMemberById = (userId?: string) => (userId === "ann" ? ann : null);
  const getServiceById = (serviceId: string) => ({ serviceId, name: "Cut" });
  expect(formatAuditValue({ attr, value, t, timeZone, getMemberById, getServiceById })).toBe(text);
});

test("a varied service costs from its cheapest variant, and nothing known without one", () => {
  const service = { serviceId: "1", name: "Cut", priceStrategy: "varied" } as const;
  const variants = [40, 25].map((amount) => ({ id: String(amount), name: "", price: { amount } }));
  expect(formatServicePrice(t, { ...service, variants }, "myr")).toBe("from RM 25.00");
  expect(formatServicePrice(t, service, "myr")).toBe("-");
});

test("placeholders do not give away hidden contacts", () => {
  const [phoneNo, email] = ["+60123456789", "annabel@example.com"];
  const variables = buildTemplateVariables({
    booking: { bookingId: "1", customers: [{ phoneNo, email }] },
    customer: { customerPhoneNo: phoneNo, customerEmail: email },
    business: { businessId: "salon", name: "Salon" },
    hidesContacts: true,
    getServiceById: () => null,
    t,
  });
  // The whole result is searched, so a contact under any key is found. Fragments are matched
  // rather than full values, because a mask that still shows most of the number or name must fail
  // as well.
  expect(JSON.stringify(variables)).not.toMatch(/123456|annabel/);
});

/**
 * A Wednesday, and the third of its month, which is where WE, 15 and +3WE in the expected rules
 * come from.
 */
const dtStart = parseZonedDateTime(`2025-01-15T09:30[${timeZone}]`);
/**
 * DTSTART holds the local clock time with a Z after it: 09:30 here is 01:30 UTC, but is written as
 * 093000Z.
 */
const ruleOf = (parts: string) => `DTSTART:20250115T093000Z\nRRULE:${parts}`;

test("the ready-made repetitions start on the business's clock, and a stored one stays on offer", () => {
  const offer = (currentRrule: string) =>
    getRecurrencePresetOptions({
      startTime: dtStart.toDate().getTime() / 1000,
      timeZone,
      currentRrule,
    }).slice(2);
  const weekly = ruleOf("FREQ=WEEKLY;BYDAY=WE;INTERVAL=1");
  expect(offer(weekly)).toEqual([
    { label: "every day", value: ruleOf("FREQ=DAILY;INTERVAL=1") },
    { label: "every week on Wednesday", value: weekly },
    { label: "every month on the 15th", value: ruleOf("FREQ=MONTHLY;BYMONTHDAY=15;INTERVAL=1") },
    { label: "every January on the 15th", value: ruleOf("FREQ=YEARLY;BYMONTH=1;BYMONTHDAY=15;INTERVAL=1") },
  ]);
  // The same weekly rule with an older start takes the place of the matching preset and keeps its
  // own DTSTART; the other presets begin at the new start.
  const earlier = weekly.replace("20250115T093000", "20241204T110000");
  expect(offer(earlier).map(({ value }) => value)).toEqual(
    offer(weekly).map(({ value }) => (value === weekly ? earlier : value)),
  );
  // A rule that matches no preset is added at the end, so that the stored value can still be
  // selected.
  expect(offer("nonsense").at(-1)).toEqual({ label: "Custom", value: "nonsense" });
});

// Each row overrides the defaults in the test's body. An end by date without a date writes no
// UNTIL. With one, the rule runs to the last second of that day; days set to false are left out,
// and the rest follow the week's first day, here Sunday.
test.each<[Partial<CustomRecurrenceRuleFormValues>, string]>([
  [{ endType: "DATE" }, "FREQ=MONTHLY;INTERVAL=2"],
  [{ recurringMonthDayType: "setPos" }, "FREQ=MONTHLY;INTERVAL=2;BYDAY=+3WE"],
  [
    {
      frequency: "WEEK",
      byweekday: { We: true, Mo: false, Su: true },
      endType: "DATE",
      until: parseDate("2025-03-01"),
    },
    "FREQ=WEEKLY;INTERVAL=2;UNTIL=20250301T235959Z;BYDAY=SU,WE;WKST=SU",
  ],
])("the custom repetition %j is %s", (changes, parts) => {
  const values = {
    frequency: "MONTH",
    interval: 2,
    endType: "NEVER",
    recurringMonthDayType: "byMonthDay",
    weekStartsAt: 0,
  } as const;
  expect(buildCustomRecurrenceRule({ ...values, dtStart, byweekday: {}, ...changes })).toBe(ruleOf(parts));
});
