/*
 * Draws the commission page in a browser and checks what a user would see there. A test first
 * writes its sales and plants the page's stored state, then draws the page, since both have to be
 * in place when it starts reading. Before each test the device is cleared and aisyah is signed in.
 * Tests that sell something use days of their own, counted from start, so the sales of one cannot
 * enter the period of another.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { sendPayment } from "../../../payments/records/paymentWrites.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { listKnownDay } from "../../../testing/listKnownDay.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { MemberCommissionsPage } from "./MemberCommissionsPage.tsx";

/**
 * The key under which the page keeps its state on the device. It has to match the store's own, or
 * the planted state goes unread.
 */
const STORED = "analytics-comms-persistent-store";
/**
 * Seconds in a day. A third of it, 28,800, is the eight hours by which midnight at UTC+8 comes
 * before midnight UTC. The start below adds them, rounds down to a whole day and takes them off
 * again: 100,000 becomes 128,800, then 86,400, then 57,600, which is 16:00 UTC and midnight at
 * UTC+8. 400 days are then taken off.
 */
const DAY = 86_400;
/** A day long before the demo's own ones. */
const start = Math.floor((nowInSeconds() + DAY / 3) / DAY) * DAY - DAY / 3 - 400 * DAY;

/**
 * Puts the whole commission under sales: { aisyah: 10, hafiz: 30 } gives a total of 40 both there
 * and overall.
 */
const earn = (amounts: Record<string, number>): PaymentItem["commission"] => {
  const totalComms = Object.values(amounts).reduce((sum, amount) => sum + amount, 0);
  return { totalComms, sales: { totalComms, membersComms: amounts } };
};

/**
 * Starts from a complete sale of the known day and replaces only what the tests depend on: one
 * item of 200 with the given commissions. The member ids are the keys of amounts, so the payment
 * and its commission name the same people. Pass members when the payment must carry names of its
 * own.
 */
async function sell(createdAt: number, amounts: Record<string, number>, members?: Payment["members"]) {
  const { atMidnight: sale } = listKnownDay(createdAt, { businessId: SALON, branchId: "bangsar" });
  const items = [
    { ...sale.items?.[0], id: "cut", totalExcludingTax: 200, quantity: 1, commission: earn(amounts) },
  ];
  await sendPayment(
    { ...sale, createdAt, paymentId: "create", memberIds: Object.keys(amounts), members, items },
    "CREATE",
  );
}

/**
 * The wrapping of state and version is the one zustand's persist middleware stores. A given
 * filters object replaces the empty one as a whole, so a test that sets members has to give types
 * as well.
 */
const remember = (state: object) =>
  localStorage.setItem(STORED, JSON.stringify({ state: { filters: {}, ...state }, version: 1.1 }));

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

// The range covers four days, with 10 earned on the first and 5 on the fourth: range mode adds up
// to 15.00, and day mode keeps the first day with its 10.00.
test("in day mode the report is about the one day that is shown, and in range mode about all", async () => {
  await sell(start + 60, { hafiz: 10 });
  await sell(start + 3 * DAY, { hafiz: 5 });
  const epochs = { fromDateTimeEpoch: start, toDateTimeEpoch: start + 4 * DAY - 1 };
  remember({ dateMode: "range", ...epochs });
  const { getByText, getByRole } = await drawInSalon(<MemberCommissionsPage />);
  await expect.element(getByText("RM 15.00").first()).toBeVisible();
  await getByText("Range", { exact: true }).click();
  await getByRole("option", { name: "Day" }).click();
  await expect.element(getByText("RM 10.00").first()).toBeVisible();
  expect(getByText("RM 15.00").query()).toBeNull();
});

test("a range that ends today moves on with a page that stays open overnight", async () => {
  // Only Date is faked. Timers stay real, because the polling below and the page itself wait on
  // them.
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  remember({ dateMode: "range", fromDateTimeEpoch: start, toDateTimeEpoch: start + DAY - 1 });
  const { getByRole } = await drawInSalon(<MemberCommissionsPage />);
  await getByRole("button", { name: /Select date range/ }).click();
  await getByRole("button", { name: "Relative range" }).click();
  await getByRole("option", { name: "Today" }).click();
  const readFirstSecond = () => JSON.parse(localStorage.getItem(STORED) ?? "{}").state.fromDateTimeEpoch;
  // Waits until the page has stored today, which lies some 400 days after the planted start.
  // Reading earlier would take the planted day for yesterday.
  await expect.poll(readFirstSecond).toBeGreaterThan(start);
  const yesterday = readFirstSecond();
  vi.setSystemTime(Date.now() + DAY * 1000);
  // Stands for the user coming back to the page after midnight, so that the test need not wait for
  // a timer. The stored first second must then have moved on by 86,400.
  document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  await expect.poll(readFirstSecond).toBe(yesterday + DAY);
});

test("who may see only her own commissions sees no others from the first frame, whatever was stored", async () => {
  // Of 40 in commission aisyah has 10, so a quarter of the sale of 200 counts as hers: RM 50.00.
  // The amounts 30.00 and 150.00 are those of hafiz and must not appear.
  await sell(start + 10 * DAY, { aisyah: 10, hafiz: 30 });
  remember({
    filters: { members: ["hafiz"], types: [] },
    fromDateTimeEpoch: start + 10 * DAY,
    toDateTimeEpoch: 1,
  });
  // Collects the page's text at every change. A colleague's figure that flashes up while loading
  // would be gone by the time of a check at the end. Observing has to begin before the page is
  // drawn.
  const shown = new Set<string>();
  const observer = new MutationObserver(() => shown.add(document.body.textContent ?? ""));
  observer.observe(document.body, { subtree: true, childList: true, characterData: true });
  const permission = { permissions: { reporting_self: 1 } } as const;
  const { getByRole, getByText } = await drawInSalon(<MemberCommissionsPage />, { permission });
  await expect.element(getByText("RM 50.00").first()).toBeVisible();
  await getByText("by payment", { exact: true }).click();
  await expect.element(getByRole("columnheader", { name: /Total commission/ })).toBeVisible();
  observer.disconnect();
  expect([...shown].filter((text) => /30\.00|150\.00|Hafiz/.test(text))).toEqual([]);
  expect(getByText("Filter by members").query()).toBeNull();
});

test("a renamed member has the new name, and one who has left the team keeps the old one and a column", async () => {
  // The payment carries the names of its time. The team knows hafiz under a newer one, which must
  // win, while gone is not in the team and so has only this name, without a link.
  await sell(start + 30 * DAY, { hafiz: 10, gone: 7 }, [
    { userId: "hafiz", name: "Hafiz before" },
    { userId: "gone", name: "Gone Tan" },
  ]);
  // The filter cannot show her any more, so she is not filtered by.
  const filters = { members: ["gone"], types: [] };
  remember({ filters, fromDateTimeEpoch: start + 30 * DAY, toDateTimeEpoch: 1 });
  const { getByRole, getByText } = await drawInSalon(<MemberCommissionsPage />);
  await expect.element(getByRole("link", { name: "Hafiz bin Ismail" })).toBeVisible();
  await expect.element(getByText("Gone Tan")).toBeVisible();
  expect(getByRole("link", { name: "Gone Tan" }).query()).toBeNull();
  await getByText("by payment", { exact: true }).click();
  // Cells are drawn once they come into view.
  const column = getByText("Gone Tan Commissions (RM)");
  // The column may lie outside the visible part of the wide table, so the test asks only whether
  // it exists before scrolling to it.
  await expect.element(column).toBeInTheDocument();
  column.element().scrollIntoView();
  await expect.element(getByText("7.00", { exact: true })).toBeVisible();
});

test("payments that could not be read leave no zeros and nothing to print, until a retry brings them", async () => {
  // Payments are read by POST, so refusing that makes the report's reading fail.
  await causeFault({ method: "POST", path: "/payments", kind: "refuse" });
  const { getByRole, getByText } = await drawInSalon(<MemberCommissionsPage />);
  await expect.element(getByText(/^The figures could not be read/)).toBeVisible();
  expect(getByText(/RM 0/).query()).toBeNull();
  await getByRole("button", { name: "More" }).click();
  await expect
    .element(getByRole("menuitem", { name: "Download PDF" }))
    .toHaveAttribute("aria-disabled", "true");
  await expect
    .element(getByRole("menuitem", { name: "Export as CSV" }))
    .toHaveAttribute("aria-disabled", "true");
  // Closes the menu, so that the page behind it can be used again.
  await userEvent.keyboard("{Escape}");
  await liftFaults();
  await getByRole("button", { name: "Retry" }).click();
  await expect.element(getByText("Total Comms")).toBeVisible();
});

// Without the team there are no member options, so the choice of hafiz falls away and the filter
// would mean everybody, 40.00 in all. The page has to treat this as a failed reading; once the
// team is there, only the 30.00 of hafiz may show.
test("a report on one member hands out nobody's figures while the team cannot be read", async () => {
  await sell(start + 40 * DAY, { aisyah: 10, hafiz: 30 });
  const filters = { members: ["hafiz"], types: [] };
  remember({ filters, fromDateTimeEpoch: start + 40 * DAY, toDateTimeEpoch: 1 });
  await causeFault({ path: "/users", kind: "refuse" });
  const { getByRole, getByText } = await drawInSalon(<MemberCommissionsPage />);
  await expect.element(getByText(/^The figures could not be read/)).toBeVisible();
  await getByRole("button", { name: "More" }).click();
  const exportCsv = getByRole("menuitem", { name: "Export as CSV" });
  await expect.element(exportCsv).toHaveAttribute("aria-disabled", "true");
  await userEvent.keyboard("{Escape}");
  await liftFaults();
  await getByRole("button", { name: "Retry" }).click();
  await expect.element(getByText("RM 30.00").first()).toBeVisible();
  expect(getByText("RM 40.00").query()).toBeNull();
});

test("another tab or filter asks for nothing", async () => {
  await sell(start + 20 * DAY, { hafiz: 10 });
  remember({ fromDateTimeEpoch: start + 20 * DAY, toDateTimeEpoch: 1 });
  // Watching begins after the sale is written and before the page is drawn, so that it catches the
  // first reading of the payments but not the sale itself.
  const { sent } = watchCalls();
  const { getByRole, getByText } = await drawInSalon(<MemberCommissionsPage />);
  await expect.element(getByText("RM 10.00").first()).toBeVisible();
  const countPayments = () => sent.filter(({ address }) => address.endsWith("/payments")).length;
  const before = countPayments();
  await getByText("by catalogue items", { exact: true }).click();
  await expect.element(getByRole("columnheader", { name: "Item" })).toBeVisible();
  await getByText("by payment", { exact: true }).click();
  await expect.element(getByText("Hafiz bin Ismail Commissions (RM)")).toBeVisible();
  // One reading before the tabs are changed and still one afterwards.
  expect([before, countPayments()]).toEqual([1, 1]);
});
