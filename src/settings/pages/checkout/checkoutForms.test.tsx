/*
 * Drives the checkout settings pages in a browser and compares the stored record after each save.
 * The pages share the one record at ADDRESS, which `store` writes past the page and `read` fetches
 * again. `openSettings` opens a page and returns the router, for going on to another, and `save`,
 * which is given the message to expect. Between them the tests cover defaults, checks, reordering,
 * the limit on entries and edits by two people at once.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { PaymentMethodEntry, PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { DEFAULT_PAYMENT_METHODS } from "../../../checkout/records/paymentMethods.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { POS_RECEIPT_FORM_DEFAULTS } from "../../../receipts/records/receiptSettings.ts";
import { dragByMouse } from "../../../testing/kitTestTools.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { getBusinessSetting, updateBusinessSetting } from "../../records/businessSettingCalls.ts";
import { CheckoutChargesPage } from "./CheckoutChargesPage.tsx";
import { CheckoutDisplayPage } from "./CheckoutDisplayPage.tsx";
import { CheckoutPaymentMethodsPage } from "./CheckoutPaymentMethodsPage.tsx";
import { CheckoutReceiptPage } from "./CheckoutReceiptPage.tsx";

// The sign-in comes after the clearing, so that what it sets up is still there when the test
// starts.
beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Keyed by address, so that a test can move from one page to the next through the router.
 */
const PAGES = {
  [ROUTES.SETTINGS_CHECKOUT_CHARGES]: CheckoutChargesPage,
  [ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS]: CheckoutPaymentMethodsPage,
  [ROUTES.SETTINGS_CHECKOUT_DISPLAY]: CheckoutDisplayPage,
  [ROUTES.SETTINGS_CHECKOUT_RECEIPT]: CheckoutReceiptPage,
};
const ADDRESS = { businessId: SALON, settingId: "POS" } as const;
const SAVED = "Settings saved";
/**
 * Before a page is opened this seeds the record; while one is open it plays the save of another
 * person.
 */
const store = (input: PosSettings) => updateBusinessSetting({ ...ADDRESS, input });
const read = async (): Promise<PosSettings | undefined> => getBusinessSetting(ADDRESS);
/**
 * The labels count from 1. A drop makes the two entries change places: A, B, C becomes C, B, A,
 * and not B, C, A.
 */
const dropFirstOnThird = () => dragByMouse(button("Move entry 1"), button("Move entry 3"));
const charge = (name: string) =>
  ({ id: name, name, valueType: "percentage", percentage: 10, amount: 0 }) as const;

test("each page stores its own defaults and edits, and leaves the rest of the document", async () => {
  // No page opened here has a field for the layout, so it shows whether a save leaves foreign
  // fields alone.
  const layout = { tabs: [{ tabId: "mine" }] };
  await store({ layout });
  const { router, save } = await openSettings(ROUTES.SETTINGS_CHECKOUT_CHARGES, PAGES);
  // Nothing was edited, yet this save has to store the page's defaults beside the layout.
  await save(SAVED);
  const charges = { roundingSettings: "always", defaultTaxRate: 0, additionalCharges: [] };
  expect(await read()).toEqual({ ...ADDRESS, layout, ...charges });

  await router.navigate(ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS);
  // Waits until the default methods are on the page, so that the save does not run before they are
  // loaded.
  await expect.element(textbox("Reference").first()).toHaveValue("CASH");
  await save(SAVED);

  await router.navigate(ROUTES.SETTINGS_CHECKOUT_DISPLAY);
  await button(/^Text Only/).click();
  await page.getByRole("option", { name: "With Images" }).click();
  await save(SAVED);

  await router.navigate(ROUTES.SETTINGS_CHECKOUT_RECEIPT);
  // An emptied header has to be stored as "", which differs from a field that is missing and would
  // get its default.
  await textbox("Receipt header").fill("");
  await page.getByRole("checkbox", { name: "Customer name" }).click();
  await page.getByRole("radio", { name: /28 Feb 2026/ }).click({ force: true });
  await save(SAVED);
  // The receipt defaults are spread first so that the three edits at the end override them. The
  // payment methods are expected although they were never edited, since saving their page stored
  // the defaults.
  expect(await read()).toEqual({
    ...POS_RECEIPT_FORM_DEFAULTS,
    ...ADDRESS,
    layout,
    ...charges,
    customPaymentMethods: DEFAULT_PAYMENT_METHODS,
    tileDisplayMode: "image",
    customReceiptHeader: "",
    showCustomerName: false,
    receiptDateFormat: "DD MMM YYYY",
  });
});

test("charges are checked, change places, and keep a sound value of the type that is not chosen", async () => {
  await page.viewport(1280, 1400);
  // C is stored with an id alone. Its missing name fails the check below, while its type and
  // numbers end up in the record as a percentage of 0 and an amount of 0.
  await store({ defaultTaxRate: 8, additionalCharges: [charge("A"), charge("B"), { id: "C" }] });
  const { save } = await openSettings(ROUTES.SETTINGS_CHECKOUT_CHARGES, PAGES);
  const tax = textbox("Default tax rate");
  // Just above the limit of 100, so the save is refused and the errors of both fields appear.
  await tax.fill("100.5");
  await button("Save").click();
  await expect.element(page.getByText("Default tax rate must be from 0 to 100").first()).toBeVisible();
  await expect.element(textbox("Name").nth(2)).toHaveAccessibleDescription("Name cannot be empty");

  // After a refused save the messages follow the typing without another click. Empty is an error,
  // but 0 is a valid rate.
  await tax.fill("");
  await expect.element(tax).toHaveAccessibleDescription("Default tax rate cannot be empty");
  await tax.fill("0");
  await textbox("Name").nth(2).fill("C");
  // 150 is out of range and disables Save. Once B is switched to an amount, its bad percentage
  // gives way to 0, whereas A is switched with a sound 10 and keeps it.
  await textbox("Percentage").nth(1).fill("150");
  await expect.element(button("Save")).toBeDisabled();
  await page.getByText("Amount").nth(1).click();
  await page.getByText("Amount").first().click();
  await textbox("Amount").first().fill("2.5");
  await dropFirstOnThird();
  await save(SAVED);
  expect(await read()).toMatchObject({
    defaultTaxRate: 0,
    additionalCharges: [
      { ...charge("C"), percentage: 0 },
      { ...charge("B"), valueType: "amount", percentage: 0 },
      { ...charge("A"), valueType: "amount", amount: 2.5 },
    ],
  });
});

test("a method of the system is hidden, one's own removed, and a 21st is refused", async () => {
  const [cash, transfer, card] = DEFAULT_PAYMENT_METHODS;
  // With three methods of the system these 17 make exactly 20, the limit, so the one added later
  // is the 21st.
  const own = Array.from(
    { length: 17 },
    (_, index) => ({ referenceId: `OWN${index}`, name: "", type: "custom" }) as const,
  );
  await store({ customPaymentMethods: [...DEFAULT_PAYMENT_METHODS.slice(0, 3), ...own] });
  const { save } = await openSettings(ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS, PAGES);
  // The card is hidden while third and then swapped to the first place, which shows that the flag
  // moves with its entry.
  await button("Disable").nth(2).click();
  await dropFirstOnThird();
  await button("Add").click();
  await textbox("Name").last().fill("Cheque");
  await button("Save").click();
  await expect.element(page.getByText(/Payment Methods can hold 20 entries at most/)).toBeVisible();

  // The system's methods have no such button, so the first one belongs to OWN0. Removing it brings
  // the list back to 20, and the save passes.
  await button("Remove").first().click();
  await save(SAVED);
  expect((await read())?.customPaymentMethods).toEqual([
    { ...card, disabled: true },
    transfer,
    cash,
    ...own.slice(1),
    { referenceId: "", name: "Cheque", type: "custom", disabled: false },
  ]);
});

test("charges and payment methods that two people add and change are all there", async () => {
  await page.viewport(1280, 1400);
  const [cash, ...others] = DEFAULT_PAYMENT_METHODS;
  const ownMethod = (name: string) => ({ referenceId: "", name, type: "custom", disabled: false }) as const;
  await store({ additionalCharges: [charge("A"), charge("B")] });
  const { save, router } = await openSettings(ROUTES.SETTINGS_CHECKOUT_CHARGES, PAGES);
  await textbox("Percentage").nth(1).fill("5");
  // Written after the page has loaded and before it saves. The save joins the two entry by entry:
  // A takes the colleague's 8, B keeps the 5 typed here, and C stays.
  await store({ additionalCharges: [{ ...charge("A"), percentage: 8 }, charge("B"), charge("C")] });
  await save(SAVED);

  await router.navigate(ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS);
  await button("Add").click();
  await textbox("Name").last().fill("DuitNow");
  // The colleague hides cash and adds a method while this page holds an unsaved one. The result
  // keeps the colleague's list in its order, with the method added here at the end.
  const byColleague = [{ ...cash, disabled: true }, ...others, ownMethod("GrabPay")] as PaymentMethodEntry[];
  await store({ ...(await read()), customPaymentMethods: byColleague });
  await save(SAVED);
  expect(await read()).toMatchObject({
    additionalCharges: [{ percentage: 8 }, { percentage: 5 }, { id: "C" }],
    customPaymentMethods: [...byColleague, ownMethod("DuitNow")],
  });
});
