/*
 * Works the expense settings pages in a browser, from a cleared device and a new sign-in before
 * each test. Categories are stored through the service call itself, the page is then used by its
 * fields and buttons, and the bodies of the recorded PUT calls show what was saved. Two or more
 * branches take part where a test must show that one does not affect another.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { listBodies, openExpenses } from "../../../testing/expenseTestTools.tsx";
import { dragByMouse } from "../../../testing/kitTestTools.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callPutExpenseSettings } from "../../records/expenseCalls.ts";
import { toBranchScope } from "../../records/useExpenseScope.ts";

beforeEach(async () => {
  await page.viewport(1280, 1400);
  await clearDevice();
  await signIn("aisyah");
});

const names = page.getByRole("textbox", { name: "Name" });
/**
 * Reads the inputs anew on each call, in page order, so it can be polled while rows move.
 */
const listNames = () => names.elements().map((input) => (input as HTMLInputElement).value);
/**
 * Writes ids c1, c2 and so on with names 1, 2 and so on, so a moved category can be recognised by
 * both. They have no emoji, which is why the saved ones below have none either.
 */
function storeCategories(branchId: string, count: number) {
  const categories = Array.from({ length: count }, (_, index) => ({
    categoryId: `c${index + 1}`,
    name: `${index + 1}`,
  }));
  return callPutExpenseSettings({ ...toBranchScope(SALON, branchId), settings: { categories } });
}

test("categories change places, need names, and are written to their own branch alone", async () => {
  await storeCategories("gurney", 4);
  const { button, getByRole, getByText, pickBranch, queryClient } = await openExpenses(
    "/settings/expenses/categories",
  );
  // This text is never saved. It must not follow the switch to the other branch, whose list has to
  // read 1 to 4.
  await names.first().fill("Typed in Bangsar");
  pickBranch("gurney");
  await expect.poll(listNames).toEqual(["1", "2", "3", "4"]);
  const handles = getByRole("button", { name: /^Move/ });
  // The dragged row and its target trade places and the rows between stay: 1, 2, 3, 4 becomes 4,
  // 2, 3, 1.
  await dragByMouse(handles.nth(0), handles.nth(3));
  await expect.poll(listNames).toEqual(["4", "2", "3", "1"]);
  // The store now holds only 1 and 2, while the form still has the moved rows 4, 2, 3, 1. Saving
  // must keep 2 before 1 without bringing back 3 and 4.
  await storeCategories("gurney", 2);
  await queryClient.refetchQueries();

  // Watching starts after the categories are stored, since storing them is a PUT to the same
  // address.
  const calls = watchCalls();
  await button("Add").click();
  await expect.element(names.last()).toHaveFocus();
  // This save is refused for the empty name. The single body expected below shows that it sent
  // nothing.
  await button("Save").click();
  await expect.element(getByText("Name cannot be empty").last()).toBeVisible();
  await names.last().fill("5");
  await button("Save").click();
  await expect.element(button("Cancel")).toBeDisabled();
  await expect
    .poll(() => listBodies(calls, "PUT", "/settings"))
    .toEqual([
      {
        ...toBranchScope(SALON, "gurney"),
        categories: [
          // A colleague has deleted the others, which were only moved here.
          ...["2", "1"].map((name) => ({ categoryId: `c${name}`, name })),
          { categoryId: expect.any(String), name: "5", emoji: expect.any(String) },
        ],
      },
    ]);
  pickBranch("bangsar");
  await expect.element(names.first()).toHaveValue("Rent");
});

test("an emptied list brings back the built-in categories, and a full one takes no more", async () => {
  // 50 is MAX_CATEGORIES, so the second branch starts with a full list.
  await Promise.all([storeCategories("gurney", 1), storeCategories("terminal", 50)]);
  const { button, pickBranch } = await openExpenses("/settings/expenses/categories");
  pickBranch("gurney");
  await expect.poll(listNames).toEqual(["1"]);
  await button("Remove").click();
  await button("Save").click();
  // Saving no categories does not leave an empty list: the 13 built-in ones are shown in its
  // place.
  await expect.poll(listNames).toHaveLength(13);
  pickBranch("terminal");
  await expect.element(button("Add")).toBeDisabled();
});

test("nothing can be saved before the settings are read, and the scan's flag goes back as it was", async () => {
  // The fault is set before the page opens, so that the first reading already fails.
  await causeFault({ path: "/expenses/settings", kind: "refuse" });
  const { button, getByRole } = await openExpenses("/settings/expenses/general");
  await expect.element(button("Try again")).toBeVisible();
  expect(button("Save").query()).toBeNull();
  await liftFaults();
  await button("Try again").click();
  // The box is unticked although the stored flag is true, as the saved body below shows.
  await expect.element(getByRole("checkbox")).not.toBeChecked();
  const calls = watchCalls();
  await button("Save").click();
  await expect
    .poll(() => listBodies(calls, "PUT", "/settings"))
    .toEqual([{ ...toBranchScope(SALON, "bangsar"), aiReceiptScanEnabled: true }]);
});
