/*
 * Opens the expense pages in a browser and checks them as a user sees them: failed readings, sums
 * over many expenses, swipes on a phone, and days under a foreign device zone. Before each test
 * the device is cleared, a user signed in and the clock stopped. A test then sets up its own
 * faults, expenses or screen size before it opens the page, so that the first reading already
 * meets them.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addExpense, openExpenses } from "../../../testing/expenseTestTools.tsx";
import { setDeviceZone } from "../../../testing/kitTestTools.ts";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";

beforeEach(async () => {
  await page.viewport(1280, 1400);
  await clearDevice();
  await signIn("aisyah");
  // The month must not turn between the adding of an expense and the look at it.
  vi.setSystemTime(Date.now());
  // Vitest runs a function returned from beforeEach after the test, so the real clock comes back
  // even if the test fails.
  return () => void vi.useRealTimers();
});

test("a month that could not be read shows no zero, and one that cannot be read anew keeps its figures", async () => {
  await causeFault({ path: "/expenses", kind: "refuse" });
  const { getByText, getByRole, button, queryClient } = await openExpenses("/expenses/overview");
  // One button belongs to the month section and one to the recent expenses. The category cards add
  // none, as they are left out without a summary.
  await expect.poll(() => button("Try again").elements()).toHaveLength(2);
  expect(getByText(/RM|No expenses/).query()).toBeNull();
  await liftFaults();
  // The last button goes first: were the first one to vanish on success, the positions of the
  // others would shift.
  await button("Try again").last().click();
  await button("Try again").first().click();
  const rent = getByRole("link", { name: /Rent RM 4800.00 1 expense/ });
  await expect.element(rent).toBeVisible();

  // This time the summaries alone are refused, so a single button is expected, and the card has to
  // survive on the summary read before.
  await causeFault({ path: "/summaries", kind: "refuse" });
  await queryClient.refetchQueries();
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(rent).toBeVisible();
});

test("a category sums all pages of its month, as its card does, and leads to its filtered list", async () => {
  // The added expenses come to 105 * 0.1 = 10.50.
  await Promise.all(
    Array.from({ length: 105 }, () => addExpense({ categoryId: "cat_7f2465ac7cefab27", amount: 0.1 })),
  );
  const { getByText, getByRole, button } = await openExpenses("/expenses/overview");
  // The pattern takes counts from 100 to 109, which leaves room for a few expenses beyond the 105
  // added.
  const card = getByRole("link", { name: /Equipment RM .* 10\d expenses/ });
  await expect.element(card).toBeVisible();
  // The total is taken from the card, so the next page is compared with what the card said and not
  // with a number worked out here.
  const [total = ""] = /RM \d+\.\d\d/.exec(card.element().textContent) ?? [];
  await card.click();
  await expect.element(getByText("Total Expenses")).toBeVisible();
  await expect.element(getByText(total, { exact: true })).toBeVisible();
  // The page shows 20 rows at most, although its total covers the whole month.
  expect(getByRole("link", { name: /RM/ }).elements()).toHaveLength(20);
  await button("See all").click();
  await expect.element(getByText("Category = 🔧 Equipment")).toBeVisible();
});

test("on a phone a quick, long swipe of a finger turns the month", async () => {
  await page.viewport(390, 844);
  const { getByRole } = await openExpenses("/expenses/overview");
  const selected = () => getByRole("button", { pressed: true }).element().textContent;
  const chart = getByRole("application")
    .or(getByRole("img", { name: /^Chart/ }))
    .first();
  await expect.element(chart).toBeVisible();
  const first = selected();
  // Read before any swipe, as the strip may show other months once the selection moves.
  const next = getByRole("button", { pressed: true }).element().nextElementSibling?.textContent;
  // A positive distance moves to the left: 150 goes from x = 300 to x = 150.
  function swipe(distance: number, milliseconds: number, pointerType = "touch") {
    const target = chart.element();
    for (const [type, clientX, timeStamp] of [
      ["pointerdown", 300, 0],
      ["pointerup", 300 - distance, milliseconds],
    ] as const) {
      const event = new PointerEvent(type, { bubbles: true, isPrimary: true, pointerType, clientX });
      // The timeStamp of an event is read-only, so a property of its own is laid over it to set
      // the duration exactly.
      target.dispatchEvent(Object.defineProperty(event, "timeStamp", { value: 1000 + timeStamp }));
    }
  }
  // Each of these would turn it back.
  swipe(-149, 100);
  // One millisecond too slow; the swipe before is one pixel too short, and the one after comes
  // from a mouse.
  swipe(-200, 501);
  swipe(-200, 100, "mouse");
  // Gives a wrongly accepted swipe a frame in which to show before the month is checked.
  await new Promise(requestAnimationFrame);
  expect(selected()).toBe(first);
  // Exactly on both limits, which still count as a turn.
  swipe(150, 500);
  await expect.poll(selected).toBe(next);
});

test("a branch without categories of its own shows the built-in ones, and days are the business's on any device", async () => {
  await setDeviceZone("America/Los_Angeles");
  // Registered ahead of the steps that follow, so the device zone is set back even if one of them
  // fails.
  onTestFinished(() => setDeviceZone(""));
  const rent = { branchId: "gurney", categoryId: "cat_f0268cb9100a0181", description: "Store room" };
  await addExpense(rent, "DTSTART:20260310T200000Z\nRRULE:FREQ=MONTHLY;BYMONTHDAY=10");
  const { getByRole, getByText, pickBranch } = await openExpenses("/expenses/overview");
  // The expense was added to this branch, so the page has to be switched to it before its link is
  // looked for.
  pickBranch("gurney");
  await getByRole("link", { name: /^🏠 Store room/ }).click();
  await expect.element(getByText("🏠 Rent")).toBeVisible();
  await expect.element(getByText(/^Next Occurrence: \w+, 10 /)).toBeVisible();
});
