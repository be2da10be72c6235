/*
 * Drives the expense and template forms in a real browser page, and checks what the user sees,
 * what the requests carry and what ends up stored. The tests open a route with openExpenses and
 * upset single calls on the way, by refusing them, losing their answers, delaying them or holding
 * them back. Faults planted without a number of times are lifted before the step that has to
 * succeed.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { causeFault, liftFaults, loseSave } from "../../../testing/causeFault.ts";
import { addExpense, listBodies, openExpenses } from "../../../testing/expenseTestTools.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import {
  callGetExpense,
  callListExpenses,
  callPutExpense,
  callPutRecurringExpenseTemplate,
} from "../../records/expenseCalls.ts";

beforeEach(async () => {
  // The order matters: the device is cleared first and the sign-in follows, so each test starts
  // with a fresh session.
  await page.viewport(1280, 1400);
  await clearDevice();
  await signIn("aisyah");
});

const field = (name: string) => page.getByRole("textbox", { name });
/**
 * The content defaults to the name, so files with different names also differ in content. A test
 * that needs a readable receipt passes its own text.
 */
const file = (name: string, content = name) => new File([content], name);
const chooseFiles = (...files: File[]) =>
  userEvent.upload(document.querySelector("input[type=file]") as Element, files);
/**
 * Gives the addresses in page order. It serves both the form and the details page that follows a
 * save.
 */
const listReceipts = () =>
  page
    .getByRole("link", { name: /^Receipts/ })
    .elements()
    .map((link) => link.getAttribute("href") ?? "");

/**
 * Enough for a save, provided the amount is valid; the date stays as the form sets it.
 */
async function fillIn(description: string, amount: string) {
  await field("Description").fill(description);
  await field("Amount").fill(amount);
  await page.getByRole("button", { name: /Category/ }).click();
  await page.getByRole("option", { name: /Laundry/ }).click();
}

/** Keeps back the answers of these calls. What it returns waits for so many, and lets them through. */
function holdCalls(addresses: RegExp) {
  // Taken before the spy is in place. Calling window.fetch inside the mock would call the mock
  // again, without end.
  const realFetch = window.fetch;
  const held: (() => void)[] = [];
  const spy = vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    // The real request is finished before its answer is held, so the server has already done its
    // part while the page still waits.
    const answer = await realFetch(input, init);
    if (addresses.test(answer.url)) await new Promise<void>((resolve) => held.push(resolve));
    return answer;
  });
  return async (count: number) => {
    await expect.poll(() => held).toHaveLength(count);
    // fetch is restored before the held answers are let go, so later requests that these answers
    // set off are not held in their turn.
    spy.mockRestore();
    for (const letThrough of held) letThrough();
  };
}

test("a new expense is checked at its fields, kept through a refusal, and saved without a rule", async () => {
  // The first PUT is refused and the second goes through, which is why the bodies are read at 0
  // and then at 1.
  const calls = watchCalls({ method: "PUT", address: "/expenses/create", trouble: "refuse" });
  const { button, getByText, getByRole } = await openExpenses("/expenses/create");
  await button("Save").click();
  await expect.element(field("Description")).toHaveAccessibleDescription("Description cannot be empty");
  await expect.element(getByText("Amount cannot be empty")).toBeVisible();
  // One field has three different complaints: empty, 0, and a number of 24 digits.
  await fillIn("Ironing", "0");
  await expect.element(getByText("Invalid Amount value")).toBeVisible();
  await field("Amount").fill("9".repeat(24));
  await expect.element(getByText("This number is too large.")).toBeVisible();
  // Rounding to two places happens before sending: 12.4999 leaves as 12.5 and is later shown as RM
  // 12.50.
  await field("Amount").fill("12.4999");
  await expect.element(button("Save")).toBeEnabled();
  await userEvent.keyboard("{Enter}");
  await expect.element(getByText("Not today")).toBeVisible();
  expect(listBodies(calls, "PUT", "/create")[0].data.amount).toBe(12.5);
  // Nothing is filled in again before this second try, so its success proves that the refusal left
  // the typed values in place.
  await button("Save").click();
  await expect.element(getByText("RM 12.50")).toBeVisible();
  await expect.element(getByRole("heading", { name: "Ironing" })).toBeVisible();
  expect(listBodies(calls, "PUT", "/b/seri-melati/expenses/create")[1]).toMatchObject({
    data: {
      branchId: "bangsar",
      amount: 12.5,
      categoryName: "Laundry",
      categoryEmoji: "🧺",
      currency: "myr",
    },
    options: { operation: "CREATE", recurringTemplate: { rrule: "none" } },
  });
  // The branch key joins both ids without a separator: seri-melati and bangsar give
  // seri-melatibangsar.
  expect(listBodies(calls, "POST", "/expenses/settings").at(-1)).toEqual({
    businessId: SALON,
    businessBranchId: "seri-melatibangsar",
  });
});

test("an expense whose answer is lost is made once, and an earlier one like it is not taken for it", async () => {
  const { button, getByText, getByRole } = await openExpenses("/expenses/create");
  await fillIn("Parking", "5");
  const calls = watchCalls({ method: "PUT", address: "/expenses/create", trouble: "refuse" });
  await button("Save").click();
  await expect.element(getByText("Not today")).toBeVisible();
  // Stores a twin from the very body that was refused, so an expense with the same data and date
  // exists before the form tries again.
  const { date } = await addExpense(listBodies(calls, "PUT", "/create")[0].data);

  calls.expectTrouble({ method: "PUT", address: "/expenses/create", trouble: "stay away" });
  await button("Save").click();
  await expect.element(getByText(/could not reach/)).toBeVisible();

  calls.expectTrouble({ method: "PUT", address: "/expenses/create", trouble: "lose the answer" });
  await button("Save").click();
  await expect.element(getByRole("heading", { name: "Parking" })).toBeVisible();
  // The range begins and ends on the same timestamp, so the form's expense is found only if its
  // retries kept the date that was first sent.
  const { result } = await callListExpenses({ businessId: SALON, fromDateTime: date, toDateTime: date });
  // One is the twin and one comes from the form. A third would be a repeated save, and a single
  // one would mean that the form had taken the twin for its own.
  expect(result.filter(({ description }) => description === "Parking")).toHaveLength(2);
});

test("another branch keeps what was typed, and takes off a category that it lacks", async () => {
  const { button, pickBranch, getByRole } = await openExpenses("/expenses/create");
  await fillIn("Chairs", "120");
  // The branch changes while the form stays open. Laundry, picked before, is not among this
  // branch's categories, so it is taken off with a message at the field, while description and
  // amount stay.
  pickBranch("gurney");
  const category = getByRole("button", { name: /Category/ });
  await expect.element(category).toHaveAccessibleDescription(/This branch does not have the category/);
  await category.click();
  await getByRole("option", { name: /Equipment/ }).click();
  const calls = watchCalls();
  await button("Save").click();
  await expect.element(getByRole("heading", { name: "Chairs" })).toBeVisible();
  expect(listBodies(calls, "PUT", "/create")[0].data).toMatchObject({
    branchId: "gurney",
    amount: 120,
    categoryName: "Equipment",
  });
});

test("an expense is recorded, once, while the list cannot be read", async () => {
  const { button, getByRole, getByText } = await openExpenses("/expenses/create");
  await fillIn("Float", "50");
  // This fault lasts until liftFaults, while the cut below hits one PUT only. With the list
  // refused as well, the page cannot find out whether the expense arrived, and says so.
  await causeFault({ method: "POST", path: "/expenses", kind: "refuse" });
  await causeFault({ method: "PUT", path: "/expenses/create", kind: "cut", times: 1 });
  await button("Save").click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  await liftFaults();
  await button("Save").click();
  await expect.element(getByRole("heading", { name: "Float" })).toBeVisible();
  const { result } = await callListExpenses({ businessId: SALON, fromDateTime: 0, toDateTime: 9e9 });
  // Pressing Save again after an unclear outcome must leave one expense, whether or not the first
  // request had been stored.
  expect(result.filter(({ description }) => description === "Float")).toHaveLength(1);
});

test("an amount that is put back after a lost answer is stored as it was", async () => {
  const { expenseId } = await addExpense({ amount: 40 });
  const { button, getByText } = await openExpenses(`/expenses/details/${expenseId}/edit`);
  await field("Amount").fill("400");
  await loseSave(expenseId);
  await button("Save").click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  // Against the 40 that was first loaded this looks like no change, yet the lost save may have
  // stored 400. The second save therefore has to send the amount all the same.
  await field("Amount").fill("40");
  await liftFaults();
  await button("Save").click();
  await expect.element(button("Edit")).toBeVisible();
  expect((await callGetExpense({ businessId: SALON, expenseId })).expense.amount).toBe(40);
});

test("uploads fill the free places in the order in which they finish, and Save waits for them and keeps a colleague's", async () => {
  // Two receipts out of five leave three free places.
  const expense = await addExpense({ receiptUrls: ["/old.pdf", "/older.pdf"] });
  const { button, getByText, getByRole } = await openExpenses(`/expenses/details/${expense.expenseId}/edit`);
  await expect.element(getByText("2 of 5 receipts uploaded")).toBeVisible();
  const calls = watchCalls();
  // The delay makes the .xls finish last although it is chosen first.
  await causeFault({ method: "PUT", path: ".xls", kind: "delay", milliseconds: 2000 });
  // Seven files compete for three places, so slow.xls, 1.csv and 2.csv are taken and the other
  // four are never uploaded. That is why three asset requests are expected at the end.
  await chooseFiles(file("slow.xls"), ...[1, 2, 3, 4, 5, 6].map((number) => file(`${number}.csv`)));
  // Two old addresses and two .csv files; the .xls is still on its way, which also keeps the scan
  // button hidden.
  await expect.poll(listReceipts).toHaveLength(4);
  expect(button("Analyse Receipt").query()).toBeNull();
  const byColleague = ["/older.pdf", "/added.pdf"];
  // Meanwhile the stored list loses /old.pdf and gains /added.pdf. The save has to put its uploads
  // after this newer list and not bring back the one that the form was opened with.
  await callPutExpense({ expense: { ...expense, receiptUrls: byColleague }, operation: "EDIT" });
  await button("Save").click();
  await expect.element(getByRole("button", { name: "Edit" })).toBeVisible();
  expect(listReceipts().slice(0, 2)).toEqual(byColleague);
  expect(
    listReceipts()
      .slice(2)
      .map((address) => address.split(".").at(-1)),
  ).toEqual(["csv", "csv", "xls"]);
  expect(listBodies(calls, "POST", "/assets")).toHaveLength(3);
});

test("a failed upload, a failed scan and an unreadable receipt say so, and a readable one fills the form", async () => {
  const { button, getByText, getByRole } = await openExpenses("/expenses/create");
  await field("Description").fill("Typed by hand");
  // Only one upload is refused, so the same file can be chosen again and gets through.
  await causeFault({ method: "PUT", path: "/files/", kind: "refuse", times: 1 });
  await chooseFiles(file("door.jpg"));
  await expect.element(getByText(/door.jpg could not be uploaded/)).toBeVisible();
  await chooseFiles(file("door.jpg"));
  await causeFault({ path: "/extract-receipt", kind: "refuse", body: { message: "No scans today" } });
  await button("Analyse Receipt").click();
  await expect.element(getByText("No scans today")).toBeVisible();
  await liftFaults();
  await button("Analyse Receipt").click();
  await expect.element(getByText(/Nothing could be read/)).toBeVisible();
  // A scan that reads nothing must not touch what was typed.
  await expect.element(field("Description")).toHaveValue("Typed by hand");

  // The text gives the scan a name, a date and a total. The name then replaces even the
  // description typed by hand, as the heading after the save shows, and the date is read with the
  // day before the month.
  await chooseFiles(file("bill.csv", "Dobi Laundry\nDate,3/6/2026\nTotal,41.20"));
  await expect.poll(listReceipts).toHaveLength(2);
  await button("Analyse Receipt").click();
  await expect.element(field("Amount")).toHaveValue("41.20");
  const calls = watchCalls();
  await button("Save").click();
  await expect.element(getByRole("heading", { name: "Dobi Laundry" })).toBeVisible();
  await expect.element(getByText("Wednesday, 03 June 2026")).toBeVisible();
  expect(listBodies(calls, "PUT", "/create")[0].data).toMatchObject({
    categoryId: "laundry",
    aiExtracted: true,
    aiConfidence: 1,
  });
});

test("an upload or a scan that ends after Cancel stays out of the emptied form", async () => {
  const { button, getByText } = await openExpenses("/expenses/create");
  const bill = () => file("bill.csv", "Dobi Laundry\nTotal,41.20");
  await chooseFiles(bill());
  await expect.element(button("Analyse Receipt")).toBeVisible();
  // The first bill is already uploaded by now, so only later answers are held: one for the scan
  // and one for the confirmation of late.pdf. These are the 2 awaited below.
  const letThrough = holdCalls(/extract-receipt|\/confirm/);
  await button("Analyse Receipt").click();
  await chooseFiles(file("late.pdf"));
  await button("Cancel").click();
  // Both answers arrive after Cancel, when the form has been emptied.
  await letThrough(2);

  await chooseFiles(file("next.xls"));
  await expect.element(button("Analyse Receipt")).toBeVisible();
  // A count of 1 means that only next.xls is there: the bill went with Cancel, and late.pdf did
  // not slip in afterwards.
  await expect.element(getByText("1 of 5 receipts uploaded")).toBeVisible();
  await expect.element(field("Description")).toHaveValue("");
});

test("there is no form for an expense that could not be read, or is not there", async () => {
  // Refused once, so the first reading offers another try and the second reaches the real answer,
  // that there is no such expense. Neither state may show a Save button.
  await causeFault({ method: "GET", path: "/expenses/nothing", kind: "refuse", times: 1 });
  const { button, getByText } = await openExpenses("/expenses/details/nothing/edit");
  await button("Try again").click();
  await expect.element(getByText("Expense not found")).toBeVisible();
  expect(button("Save").query()).toBeNull();
});

test("a template's form takes a new reading in untouched fields only, and no other branch or refused deletion empties it", async () => {
  // Builds the compact UTC form that DTSTART takes, by dropping dashes, colons and the fraction of
  // a second: T10:30:00.000Z becomes T103000Z.
  const start = new Date(nowInSeconds() * 1000).toISOString().replace(/[-:]|\.\d+/g, "");
  const { templateId = "" } = await addExpense(
    { description: "Florist" },
    `DTSTART:${start}\nRRULE:FREQ=YEARLY`,
  );
  const { button, getByText, getByRole, pickBranch, appStore, queryClient } = await openExpenses(
    `/expenses/templates/${templateId}/edit`,
  );
  // Typing makes this the one touched field before the stored template changes underneath.
  await field("Description").fill("Orchids");
  pickBranch("gurney");
  await callPutRecurringExpenseTemplate({
    businessId: SALON,
    template: { templateId, amount: 77, description: "Roses" },
    operation: "EDIT",
  });
  // The new reading brings 77 and Roses. The untouched amount takes the 77, while the touched
  // description keeps Orchids.
  await queryClient.refetchQueries();
  await expect.element(field("Amount")).toHaveValue("77.00");
  await expect.element(field("Description")).toHaveValue("Orchids");

  // The deletion also goes out as a PUT under this address, so it is the call that gets refused.
  watchCalls({ method: "PUT", address: "/recurring/", trouble: "refuse" });
  await button("Delete this recurring expense").click();
  await button("Delete").click();
  await expect.element(getByRole("dialog").getByText("Not today")).toBeVisible();
  // The refusal is told inside the dialog alone and must not appear a second time as a global
  // toast.
  expect(appStore.getState().globalToasts).toEqual([]);
  await getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  // Saving after the refused deletion shows that the form still holds both the newly read amount
  // and the typed description.
  await button("Save").click();
  await expect.element(getByText("RM 77.00")).toBeVisible();
  await expect.element(getByRole("heading", { name: "Orchids" })).toBeVisible();
});
