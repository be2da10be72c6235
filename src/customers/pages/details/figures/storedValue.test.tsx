/*
 * Tests the figures and their editor in a real browser: each test adds its own customer, opens the
 * profile, works the dialog and then reads back what was stored. openBalance prepares a debt of 50
 * for the balance tests. setBalance plays a change made elsewhere, and loseSight a write that is
 * done but never confirmed. Together they show when a save may be repeated and when it must stop.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { nowInSeconds } from "../../../../core/time/nowInSeconds.ts";
import { addCustomer, readCustomer } from "../../../../testing/customerTestTools.ts";
import { openProfile } from "../../../../testing/openProfile.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { setCustomerRedeemableCredit } from "../../../records/redeemables/redeemableCalls.ts";

beforeEach(async () => {
  vi.restoreAllMocks();
  // Wide enough for the large figures. It has to be set each time because the last test shrinks
  // the window to a phone.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

const CREDIT_CALL = { method: "POST", address: "/redeemables/credit" } as const;

/** As from another desk. */
const setBalance = (customerId: string, balance: number) =>
  setCustomerRedeemableCredit({
    businessId: SALON,
    customerId,
    action: "set-balance",
    customer: { customerId, balance },
  });

/** The next write is done, but neither its answer arrives nor can anybody look what became of it. */
const loseSight = () =>
  watchCalls({
    ...CREDIT_CALL,
    trouble: "lose the answer",
    next: { method: "GET", address: "/customers/", trouble: "stay away" },
  });

/**
 * Starts from a balance of -50. The locators for the dialog and its field can be made before the
 * editor is open, as they are looked up only when used.
 */
async function openBalance() {
  const { customerId } = await addCustomer();
  await setBalance(customerId, -50);
  const { getByRole, getByText } = await openProfile(customerId);
  const save = getByRole("button", { name: "Save" });
  return {
    customerId,
    save,
    field: getByRole("dialog").getByRole("textbox"),
    dialog: getByRole("dialog"),
    getByRole,
    getByText,
    // Asks for the stored record, so that a test does not rely on what the screen claims.
    readBalance: async () => (await readCustomer(customerId)).balance,
    // Finds the figure by its minus sign, so this works only while the customer owes something.
    openEditor: () => getByText(/^RM -/).click(),
    // Waits until the dialog is gone, which is the sign of success; a failed save leaves it open.
    async saved() {
      await save.click();
      await expect.element(getByRole("dialog")).not.toBeInTheDocument();
    },
  };
}

// Paying back moves the balance up, -50 + 20 = -30; owing more moves it down, -50 - 20 = -70.
test.each([
  ["Pay back", -30],
  ["Owe more", -70],
])("of a debt of 50, “%s” 20 makes %i", async (operation, balance) => {
  const { openEditor, saved, field, getByRole, getByText, readBalance } = await openBalance();
  await openEditor();
  await getByRole("button", { name: "Calculate" }).click();
  await getByRole("radio", { name: operation }).click();
  await field.fill("20");
  // The outcome is announced before anything is saved.
  await expect.element(getByText(`-50 becomes ${balance}`)).toBeVisible();
  await saved();
  expect(await readBalance()).toBe(balance);
  await expect.element(getByText(`RM ${balance}.00`)).toBeVisible();
});

test("an amount below 0 or too large is an error at the field, and a comma parts the cents", async () => {
  const { openEditor, saved, save, field, getByRole, getByText, readBalance } = await openBalance();
  await openEditor();
  await getByRole("button", { name: "Calculate" }).click();
  // Both amounts are stopped when Save is pressed, and the dialog stays open for the next one.
  for (const [amount, error] of [
    ["-20", /cannot be below 0/],
    ["9".repeat(20), /too large/],
  ] as const) {
    await field.fill(amount);
    await save.click();
    await expect.element(getByText(error)).toBeVisible();
  }
  await field.clear();
  // Typed key by key, with the comma as decimal mark: 12.5 paid back on -50 leaves -37.5.
  await userEvent.keyboard("12,50");
  await saved();
  expect(await readBalance()).toBe(-37.5);
});

test("points typed with a mark between the thousands are all stored", async () => {
  const { customerId } = await addCustomer();
  const customer = { customerId, rewardPts: 777 };
  await setCustomerRedeemableCredit({ businessId: SALON, customerId, action: "set-reward-pts", customer });
  const { getByRole, getByText } = await openProfile(customerId);
  await getByText("777", { exact: true }).click();
  await expect.element(getByRole("dialog").getByRole("textbox")).toHaveFocus();
  // Between thousands the same comma is no decimal mark: this has to become 1250, not 1.25. The
  // typing also has to replace the 777 that the field opens with, and Enter saves.
  await userEvent.keyboard("1,250{Enter}");
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  expect((await readCustomer(customerId)).rewardPts).toBe(1250);
});

test("a sum counts from the balance of that moment, and no lost answer adds it twice", async () => {
  const { customerId, openEditor, saved, save, field, getByRole, getByText, readBalance } =
    await openBalance();
  await openEditor();
  await getByRole("button", { name: "Calculate" }).click();
  await getByRole("radio", { name: "Owe more" }).click();
  await field.fill("20");
  // A sale on credit, while the editor is open.
  await setBalance(customerId, -80);
  // Starts after the sale, so only what the editor sends from here on is counted below.
  const { sent } = loseSight();
  await save.click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  // Leaves the calculation and comes back to it; the attempt with the unknown outcome must not be
  // forgotten on the way.
  for (const name of ["Edit", "Calculate"]) await getByRole("button", { name, exact: true }).click();
  await saved();
  // The sale made it -80 and the sum takes off 20 once. Counted from the balance first shown it
  // would be -70, and added twice it would be -120.
  expect(await readBalance()).toBe(-100);
  // One write for two presses of Save: the second one finds the sum already there and sends
  // nothing.
  expect(sent.filter(({ address }) => address.includes(CREDIT_CALL.address))).toHaveLength(1);
  await expect.element(getByText("RM -100.00")).toBeVisible();
  await expect.element(getByText(/^Balance.* updated/)).toBeVisible();
});

test("a sum that may have been added waits for a person when a sale hides it, and an exact value still goes out", async () => {
  const { customerId, openEditor, saved, save, field, getByRole, getByText, readBalance } =
    await openBalance();
  await openEditor();
  await getByRole("button", { name: "Calculate" }).click();
  await field.fill("20");
  loseSight();
  await save.click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  // The write was done, -50 + 20, although the editor could not learn of it.
  expect(await readBalance()).toBe(-30);
  // Now the stored balance is neither the old -50 nor the expected -30, so it no longer tells
  // whether the sum was added. Saving again has to stop instead of guessing.
  await setBalance(customerId, -35);
  await save.click();
  await expect.element(getByText(/cannot tell whether your change was saved/)).toBeVisible();
  expect(await readBalance()).toBe(-35);

  await getByRole("button", { name: "Edit", exact: true }).click();
  // An exact value does not depend on what happened before, so it may go out where a sum may not.
  await field.fill("-10");
  await saved();
  expect(await readBalance()).toBe(-10);
});

// Each row gives the field, the action that sets it, the text shown for 100, and what the alert
// says once 73 is stored.
test.each([
  ["balance", "set-balance", "RM 100.00", "RM 73.00"],
  ["credit", "set-credit", "RM 100.00", "RM 73.00"],
  ["rewardPts", "set-reward-pts", "100", "73 pts"],
] as const)(
  "an exact %s is not laid over a sale that nobody has seen",
  async (field, action, shown, news) => {
    const { customerId } = await addCustomer();
    const set = (value: number) =>
      setCustomerRedeemableCredit({
        businessId: SALON,
        customerId,
        action,
        customer: { customerId, [field]: value },
      });
    await set(100);
    const { getByRole, getByText } = await openProfile(customerId);
    await getByText(shown, { exact: true }).click();
    const dialog = getByRole("dialog");
    await dialog.getByRole("textbox").fill("150");
    // Changes the value behind the open editor, which still believes in 100. Saving 150 now would
    // wipe out the sale.
    await set(73);
    await dialog.getByRole("button", { name: "Save" }).click();
    await expect.element(dialog.getByRole("alert")).toMatchTextContent(news);
    await expect.element(dialog.getByText("Current value: 73")).toBeVisible();
    // The 150 was held back, and the dialog shows the 73 instead.
    expect((await readCustomer(customerId))[field]).toBe(73);
    // By now the person has seen the 73, so an exact value may replace it.
    await dialog.getByRole("textbox").fill("123");
    await dialog.getByRole("button", { name: "Save" }).click();
    await expect.element(dialog).not.toBeInTheDocument();
    expect((await readCustomer(customerId))[field]).toBe(123);
  },
);

test("nothing typed writes nothing, 0 is 0, and a refusal keeps what was typed", async () => {
  const { openEditor, saved, save, field, getByRole, getByText, readBalance } = await openBalance();
  const { sent, expectTrouble } = watchCalls();
  await openEditor();
  // Typed and then removed again, which must count the same as never typed.
  await field.fill("7");
  await field.fill("");
  await saved();
  // The dialog closed as after a save, yet no write went out.
  expect(sent.filter(({ address }) => address.includes(CREDIT_CALL.address))).toEqual([]);

  await openEditor();
  expectTrouble({ ...CREDIT_CALL, trouble: "refuse" });
  await field.fill("-12.345");
  await save.click();
  await expect.element(getByText("Not today")).toBeVisible();
  // Digits past the cents are cut off, not rounded: -12.345 stays as -12.34. The refused amount is
  // still in the field, ready for another try.
  await expect.element(field).toHaveValue("-12.34");
  expect(await readBalance()).toBe(-50);
  // 0 is a value of its own here and has to be written, unlike the empty field above.
  await getByRole("button", { name: "Set to 0" }).click();
  await saved();
  expect(await readBalance()).toBe(0);
});

test("credit adds up what can be used, and tells where it lies", async () => {
  const { customerId } = await addCustomer();
  const day = 24 * 60 * 60;
  const now = nowInSeconds();
  // Gold is valid for one more day, Silver ran out a day ago.
  const packages: CustomerCredit[] = [
    { customerCreditId: "p1", packageName: "Gold", creditBalance: 30, expiredAt: now + day },
    { customerCreditId: "p2", packageName: "Silver", creditBalance: 10, expiredAt: now - day },
  ];
  const place = { businessId: SALON, customerId };
  await setCustomerRedeemableCredit({
    ...place,
    action: "set-credit",
    customer: { customerId, credit: 20 },
  });
  for (const credit of packages) {
    const granted = { ...credit, originalCreditBalance: 100, hasExpiryDate: true };
    await setCustomerRedeemableCredit({ ...place, action: "add-package", credit: granted });
  }
  const { getByRole, getByText } = await openProfile(customerId);
  // The own credit of 20 and Gold's 30; Silver's 10 is left out.
  await expect.element(getByText("RM 50.00")).toBeVisible();
  // The 2 stands for the own credit and Gold, while the list behind it has three rows, as it names
  // Silver too.
  await getByRole("button", { name: "Credit (2)" }).click();
  const rows = getByRole("dialog").getByRole("listitem");
  // Waits for the third row, because elements() below reads the page at once and does not retry.
  await expect.element(rows.nth(2)).toBeVisible();
  const texts = rows.elements().map((row) => row.textContent);
  expect(texts).toHaveLength(3);
  expect(texts.filter((text) => text.includes("Expired"))).toEqual(["SilverExpiredRM 10.00"]);

  await userEvent.keyboard("{Escape}");
  // On a phone the total stays the same, but the label is plain text without a count.
  await page.viewport(390, 844);
  await expect.element(getByText("Credit", { exact: true })).toBeVisible();
  await expect.element(getByText("RM 50.00")).toBeVisible();
  // query() looks only once, which is enough here because the lines above have already waited for
  // the narrow layout.
  expect(getByText("Credit (2)").query()).toBeNull();
});
