/*
 * Tests the expense list in a browser: the time range it asks for, the deletion of several
 * expenses with mixed outcomes, and the dialog for the monthly bundle. Each test signs in afresh
 * and opens the page through the shared tools. Calls are recorded from the moment watchCalls is
 * used, so it has to come before the action whose requests are checked; listBodies then picks out
 * the bodies to compare.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { FilterToken } from "../../../design-system/collection/logic/FilterQuery.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addExpense, listBodies, openExpenses } from "../../../testing/expenseTestTools.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callArchiveExpense } from "../../records/expenseCalls.ts";

// Clearing comes before the sign-in, as it could otherwise take the new session away. The viewport
// is wide enough for the table.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * The tokens travel in the navigation state, the way a link from another page hands them to the
 * list.
 */
const openFiltered = (...tokens: FilterToken[]) =>
  openExpenses({ pathname: "/expenses/list", state: { filterIntent: { tokens, operation: "and" } } });
/**
 * Date.parse gives milliseconds, the filters take seconds: this is 1741590000.
 */
const MARCH_10 = Date.parse("2025-03-10T15:00+08:00") / 1000;

test("the list asks from the start of the day that a link names", async () => {
  const calls = watchCalls();
  const { getByText } = await openFiltered({ propertyKey: "createdAt", operator: ">=", value: MARCH_10 });
  // The link names 15:00, but the range starts at midnight in the same zone: 1741590000 - 15 *
  // 3600 = 1741536000. The end is the largest safe integer, so it stays open. Polling for the last
  // body allows for requests sent earlier.
  await expect
    .poll(() => listBodies(calls, "POST", "/expenses").at(-1))
    .toEqual({
      businessId: "seri-melati",
      branchId: "bangsar",
      filters: [],
      fromDateTime: 1741536000,
      toDateTime: 9007199254740991,
      pagination: { pageSize: 100 },
    });
  await expect.element(getByText(/^\(100 \/ \d+\)$/)).toBeVisible();
});

test("a range that ends before it begins asks for nothing, and no filter for all since 90 days ago", async () => {
  const calls = watchCalls();
  // The end lies five days, or 432000 seconds, before the start.
  const { button } = await openFiltered(
    { propertyKey: "createdAt", operator: ">=", value: MARCH_10 },
    { propertyKey: "createdAt", operator: "<", value: MARCH_10 - 5 * 86_400 },
  );
  await button("Clear filters").click();
  await expect.element(page.getByRole("link", { name: "Towel laundry" }).first()).toBeVisible();
  await expect.element(page.getByText(/from the last 90 days/)).toBeVisible();
  // Goes through all recorded bodies, so a request made for the reversed range would fail here
  // too.
  for (const { fromDateTime, toDateTime } of listBodies(calls, "POST", "/expenses")) {
    // 7776000 seconds are 90 days. A precision of -2 allows a difference of less than 50 seconds,
    // for the time the test itself takes.
    expect(fromDateTime).toBeCloseTo(nowInSeconds() - 7776000, -2);
    expect(toDateTime).toBe(9007199254740991);
  }
});

test("of several deletions the refused one stays ticked, and one that was gone counts as deleted", async () => {
  // Promise.all keeps the order of the names, so the refused one is "Mop A".
  const [refused, gone, deleted] = await Promise.all(
    ["A", "B", "C"].map((name) => addExpense({ description: `Mop ${name}` })),
  );
  const { button, getByRole, getByText } = await openExpenses("/expenses/list");
  await getByRole("searchbox").fill("mop");
  await expect.element(getByText("(3)")).toBeVisible();
  // The first row is the header, whose checkbox ticks all three.
  await getByRole("row").first().getByRole("checkbox").click();
  // Archived behind the page's back, after it was ticked, so the list still takes it for present.
  if (gone) await callArchiveExpense(gone);
  const calls = watchCalls({ method: "POST", address: `/expenses/${refused?.expenseId}`, trouble: "refuse" });
  await button("More").click();
  await getByRole("menuitem", { name: "Delete" }).click();
  await button("Delete").click();
  await expect.element(getByText("Not today")).toBeVisible();
  // One expense is left, and it is still selected.
  await expect.element(getByText("(1 / 1)")).toBeVisible();
  await expect.element(getByRole("row").filter({ hasText: "Mop A" }).getByRole("checkbox")).toBeChecked();
  expect(listBodies(calls, "POST", `/expenses/${deleted?.expenseId}`)).toEqual([
    {
      businessId: "seri-melati",
      branchId: "bangsar",
      businessBranchId: "seri-melatibangsar",
      actionId: "ARCHIEVE",
    },
  ]);
});

test("the bundle's dialog holds on while the job runs, and lets go when nobody knows how it does", async () => {
  const { button, getByRole, getByText } = await openExpenses("/expenses/list");
  await button("More").click();
  await getByRole("menuitem", { name: /receipts/ }).click();
  // The first question about the job is held up for a second, which leaves time to see the
  // progress; later ones are refused.
  await causeFault({ method: "GET", path: "/jobs/", kind: "delay", milliseconds: 1000, times: 1 });
  await causeFault({ method: "GET", path: "/jobs/", kind: "refuse" });
  await button("Create zip file").click();
  await expect.element(getByRole("progressbar", { name: "Packing the receipts" })).toBeVisible();
  // This press must not close the dialog: the message expected next appears inside it. The second
  // press, after that message, does close it.
  await userEvent.keyboard("{Escape}");
  await expect.element(getByText(/cannot tell right now/)).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();

  // Without this, the second round would still meet the refusals.
  await liftFaults();
  await button("More").click();
  await getByRole("menuitem", { name: /receipts/ }).click();
  await getByRole("button", { name: /Month/ }).click();
  await getByRole("option").last().click();
  const calls = watchCalls();
  // Two presses before the button can show that it is busy.
  const create = button("Create zip file").element() as HTMLElement;
  // Both clicks go to the element directly, one right after the other; awaiting the locator's
  // click would give the page time to render in between.
  create.click();
  create.click();
  await expect.element(getByText("There are no receipts in this month")).toBeVisible();
  expect(listBodies(calls, "POST", "/jobs")).toHaveLength(1);
});
