/*
 * Checks titles and texts against the locale files that the dashboard serves, so a change of
 * wording there shows up here. Each call of describeIn makes an i18next instance of its own, which
 * keeps the languages apart.
 */
import { readFileSync } from "node:fs";
import i18next from "i18next";
import { expect, test } from "vitest";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { describeNotification } from "./describeNotification.ts";

const readTexts = (language: string) =>
  JSON.parse(readFileSync(`public/locales/${language}/app.json`, "utf8"));

async function describeIn(language: string, notification: AppNotification): Promise<string[]> {
  const texts = i18next.createInstance();
  const t = await texts.init({
    lng: language,
    defaultNS: "app",
    resources: { [language]: { app: readTexts(language) } },
    interpolation: { escapeValue: false },
  });
  // Gives the title first and the text second, the order in which describeNotification writes its
  // keys; the expected pairs rely on it.
  return Object.values(describeNotification(t, notification));
}

/**
 * Only createdBy tells a member's booking from a customer's; all else stays the same.
 */
const about = (type: string, createdBy: string): AppNotification => ({
  type,
  data: {
    customers: [{ customerName: "Ali" }],
    event: { bookingId: "270113303", createdBy, cart: { items: [{ label: "Cut" }, { label: "Wash" }] } },
  },
});

test.each([
  ["en", "New booking", "Cut, Wash booked for Ali.", "Ali booked Cut, Wash."],
  ["zh-CN", "新预约", "已为 Ali 预约 Cut, Wash。", "Ali 预约了 Cut, Wash。"],
  ["ms-MY", "Tempahan baharu", "Cut, Wash ditempah untuk Ali.", "Ali menempah Cut, Wash."],
])("in %s a new booking says who made it for whom", async (language, title, byMember, byCustomer) => {
  expect(await describeIn(language, about("NEW_BOOKING", "weiling"))).toEqual([title, byMember]);
  expect(await describeIn(language, about("NEW_BOOKING", "customer"))).toEqual([title, byCustomer]);
});

// A known kind takes its text from the locale file. An unknown one shows its own message, then its
// type as the title, and at last nothing.
test.each<[AppNotification, title: string, body: string]>([
  [about("BOOKING_APPROVED", "weiling"), "Booking approved", "270113303 has been approved."],
  [{ type: "PAYOUT", messageTitle: "Paid out", messageBody: "RM 200" }, "Paid out", "RM 200"],
  [{ type: "PAYOUT" }, "PAYOUT", ""],
  [{}, "", ""],
])("%j has a title and a text", async (notification, title, body) => {
  expect(await describeIn("en", notification)).toEqual([title, body]);
});
