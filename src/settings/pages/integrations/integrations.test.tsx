/*
 * Browser tests that drive the integrations list, the BillPlz page and the Tangent page through
 * their visible controls. A test first stores the records it needs, opens a page through open, and
 * then judges by the toasts, by the bodies of the PUT calls, or by reading the record back with
 * the same call functions the setup uses. Faults are set just before the press they are meant for,
 * since a one-time fault falls on the next matching PUT. Writes made directly through the call
 * functions while a page is open play the part of a colleague.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { TangentPaymentMapping } from "../../../../contracts/records/TangentConfig.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import {
  callGetClientSettings,
  callPutClientSettings,
} from "../../../website/records/clientSettingsCalls.ts";
import { getBusinessSetting, updateBusinessSetting } from "../../records/businessSettingCalls.ts";
import { callGetTangentConfig, callPutTangentConfig } from "../../records/tangentCalls.ts";
import { TANGENT_FORM_DEFAULTS } from "../../records/tangentForm.ts";
import { BillplzSettingsPage } from "./BillplzSettingsPage.tsx";
import { BusinessIntegrationsPage } from "./BusinessIntegrationsPage.tsx";
import { TangentIntegrationPage } from "./TangentIntegrationPage.tsx";

/**
 * Names the website's settings document for reading and writing. Both fields also come back in the
 * document itself, which is why the expected values below spread WEBSITE in.
 */
const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };
const MALL_SAVED = "Mall sales (Tangent / DCS) saved";
/**
 * Tied to the start of the label only, so any text that follows the word does not matter.
 */
const password = page.getByLabelText(/^Password/);
const row = (name: RegExp) => page.getByRole("row", { name });

const open = (address: string) =>
  openSettings(address, {
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS]: BusinessIntegrationsPage,
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ]: BillplzSettingsPage,
    [ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT]: TangentIntegrationPage,
  });
/**
 * Limited to one PUT, so that a second press of the same button gets through without lifting the
 * fault. "Not today" is the text the tests then look for on the page.
 */
const refuseOnce = (path: string) =>
  causeFault({ method: "PUT", path, kind: "refuse", body: { message: "Not today" }, times: 1 });

/**
 * Here the page gets no answer at all, so unlike after a refusal it cannot tell from the call
 * whether its write was stored.
 */
const cutOnce = (path: string) => causeFault({ method: "PUT", path, kind: "cut", times: 1 });

/**
 * The returned function filters the recorded calls anew each time, so one watcher serves a whole
 * test and writes().at(-1) is the latest PUT. A PUT without a JSON body would make it throw.
 */
function watchWrites() {
  const { sent } = watchCalls();
  return () => sent.filter(({ method }) => method === "PUT").map(({ body }) => JSON.parse(body));
}

/**
 * The option is looked up on the whole page and not inside the button that opens the list.
 */
async function choose(select: RegExp, option: string) {
  await button(select).click();
  await page.getByRole("option", { name: option }).click();
}

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("the list tells what is connected, what could not be read or changed, and is searched by keywords", async () => {
  // Set before the page opens, because the list reads the configs on opening. It has no limit of
  // times, so it holds until liftFaults; a retry before that would be refused again.
  await causeFault({ method: "GET", path: "/tangent/configs", kind: "refuse" });
  const { listToasts } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS);
  await expect.element(row(/Mall sales/).getByRole("button")).toMatchTextContent("Try again");
  await liftFaults();
  await button("Try again").click();
  await expect.element(row(/Mall sales/)).toMatchTextContent(/\d of 3 branches enabled/);

  // The blanks around the word must not count: with them, "Reserve with Google" would not match,
  // as nothing follows its last word.
  await page.getByRole("searchbox").fill(" Google ");
  await expect.element(row(/Mall sales/)).not.toBeInTheDocument();
  await refuseOnce("/reserveWithGoogle");
  await button("Disconnect").click();
  await expect.poll(listToasts).toEqual(["Reserve with Google: saving failed"]);
  // The one refusal is used up, so the same press now succeeds.
  await button("Disconnect").click();
  await expect.element(row(/Google/)).toMatchTextContent("Not connected");
  // Disconnecting only switches the setting off; the profile's id stays stored.
  expect(await getBusinessSetting({ businessId: SALON, settingId: "reserveWithGoogle" })).toMatchObject({
    enabled: false,
    googleBusinessProfileId: expect.any(String),
  });
});

test("the gateway's account is laid over the website's document as it is at the save, and leaves it again", async () => {
  // Two fields of the gateway from an earlier account, and p_cash, which is not the gateway's and
  // has to outlive both the save and the disconnect.
  const stored = { byoCollectionName: "Old", recipientEmail: "old@shop.example", p_cash: true };
  await callPutClientSettings({ ...WEBSITE, settings: stored });
  const { save } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_BILLPLZ);
  const key = page.getByLabelText("BillPlz API Key");
  await textbox("BillPlz Collection ID").fill("abc");
  await button("Save").click();
  await expect.element(page.getByText("BillPlz API Key cannot be empty")).toBeVisible();
  await key.fill("secret");
  // An emptied optional field is to vanish from the document, not to be stored as empty text: the
  // expected document below has no recipientEmail.
  await textbox("Recipient email (Optional)").fill("");
  // Written after the page has read the document. If the save sent back what was read at opening,
  // p_tax_perc would be lost.
  await callPutClientSettings({ ...WEBSITE, settings: { ...stored, p_tax_perc: 8 } });
  await save("BillPlz saved");
  const others = { ...WEBSITE, p_cash: true, p_tax_perc: 8 };
  // toEqual fails on a surplus field too, so this also proves that the old byoCollectionName is
  // gone.
  expect(await callGetClientSettings(WEBSITE)).toEqual({
    ...others,
    byoApiKey: "secret",
    byoCollectionId: "abc",
  });

  await button("Disconnect").click();
  // Waiting for the emptied field puts the reading below after the disconnect.
  await expect.element(key).toHaveValue("");
  expect(await callGetClientSettings(WEBSITE)).toEqual(others);
});

test("a new terminal needs its password once; a refusal loses nothing, and disabling sends what is stored", async () => {
  const { listToasts, save } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT);
  const writes = watchWrites();
  await textbox("Machine ID").fill("501");
  await textbox("Username").fill("bangsar");
  await expect.element(button("Test connection")).toBeDisabled();
  await button("Save and enable").click();
  await expect.element(page.getByText("Password cannot be empty")).toBeVisible();
  // The form stopped the press by itself: no PUT went out.
  expect(writes()).toEqual([]);

  await password.fill("wrong");
  await button("Test connection").click();
  await expect.element(page.getByText(/^Failed: The user name/)).toBeVisible();
  await password.fill("right");
  await refuseOnce("/tangent/config/");
  await button("Save and enable").click();
  await expect.element(page.getByText("Not today")).toBeVisible();
  // A refused save is told on the page, not in a toast.
  expect(listToasts()).toEqual([]);
  // Pressed again with nothing typed in between. The body checked below still carries the
  // machine's ID and the password, so the refusal has cleared neither.
  await button("Save and enable").click();
  await expect.poll(listToasts).toEqual([MALL_SAVED]);
  expect(writes().at(-1)).toMatchObject({ enabled: true, machineId: "501", password: "right" });
  // Once stored, the password leaves the field, and the next save leaves it out of the body.
  await expect.element(password).toHaveValue("");
  await expect.element(button("✓ Bangsar")).toBeVisible();

  // "Ignored" means no entry at all: E_WALLET is missing from the mapping that is expected below.
  await choose(/E_WALLET/, "Ignored");
  await expect.element(button("Cancel")).toBeEnabled();
  await button("Add custom mapping").click();
  // The press that leaves the name opens the list beside it.
  await textbox("Custom payment method name (must match POS)").fill("Mall voucher 2.0");
  // The row is still called custom-1 at this press, since the typed name becomes the key only when
  // its field is left. The mapping sent must hold the new name and no custom-1.
  await choose(/custom-1/, "voucher");
  await save(MALL_SAVED);
  expect(writes().at(-1)).not.toHaveProperty("password");
  expect(writes().at(-1).paymentMapping).toEqual({
    CASH: "cash",
    CARD: "visa",
    BANK_TRANSFER: "othersamount",
    "Mall voucher 2.0": "voucher",
  });

  // Typed but never saved. Disabling has to send the stored 501, and still leave this text in the
  // field.
  await textbox("Machine ID").fill("unsaved");
  // Although the answer is lost, the page must come to show the branch as disabled and say so.
  await cutOnce("/tangent/config/");
  await button("Disable").click();
  await expect.element(button("○ Bangsar")).toBeVisible();
  await expect.poll(listToasts).toContain("Tangent integration disabled for this branch");
  expect(writes().at(-1)).toMatchObject({ enabled: false, machineId: "501" });
  await expect.element(textbox("Machine ID")).toHaveValue("unsaved");
});

test("service charges are ticked by name, and a new password is not called saved when its answer got lost", async () => {
  // The id equals the name here, but the config below refers to charges by name.
  const additionalCharges = ["Towel", "Service"].map((name) => ({ id: name, name, valueType: "amount" }));
  await updateBusinessSetting({ businessId: SALON, settingId: "POS", input: { additionalCharges } });
  const login = {
    ...TANGENT_FORM_DEFAULTS,
    enabled: true,
    machineId: "5",
    username: "shop",
    password: "old",
  };
  // "Gone" is not among the business's charges. Ticking Service and unticking Towel turns Towel,
  // Gone into Gone, Service, so the unknown name has to survive the save.
  await callPutTangentConfig(SALON, "bangsar", { ...login, serviceChargeNames: ["Towel", "Gone"] });
  const { listToasts, save } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT);
  for (const name of [/^Service/, /^Towel/]) await page.getByRole("checkbox", { name }).click();
  await password.fill("new");
  await cutOnce("/tangent/config/");
  await button("Save").click();
  await expect.element(page.getByText(/could not reach/)).toBeVisible();
  expect(listToasts()).toEqual([]);
  // The password stays in the field because it is not known to be stored; emptying it would
  // suggest that it was.
  await expect.element(password).toHaveValue("new");
  await save(MALL_SAVED);
  expect((await callGetTangentConfig(SALON, "bangsar")).config?.serviceChargeNames).toEqual([
    "Gone",
    "Service",
  ]);
});

test("an unsaved mapping goes to another branch with that branch's own login, and the dialog stays until it has", async () => {
  // The other branch's own login, stored as disabled. Duplicating may change its mapping but none
  // of these three values.
  const login = { enabled: false, machineId: "777", username: "airport" };
  await callPutTangentConfig(SALON, "terminal", { ...TANGENT_FORM_DEFAULTS, ...login, password: "right" });
  const { listToasts } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT);
  await button("✓ Gurney, Penang").click();
  await choose(/CARD/, "amex");
  // Watching starts after the branch is chosen and its mapping edited; what counts is the PUT that
  // the dialog sends.
  const writes = watchWrites();
  await button("Duplicate to other branches").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("checkbox", { name: "Transit Spa, KLIA" }).click();
  // The branch that the mapping comes from is not offered as a target.
  expect(dialog.getByText("Gurney, Penang").query()).toBeNull();
  await refuseOnce("/tangent/config/");
  await button("Apply to 1 branch").click();
  await expect.element(dialog.getByText("Not today")).toBeVisible();
  await button("Apply to 1 branch").click();
  await expect.element(dialog).not.toBeInTheDocument();
  // The body has no password, as the target keeps the one it has.
  expect(writes().at(-1)).not.toHaveProperty("password");
  expect((await callGetTangentConfig(SALON, "terminal")).config).toMatchObject({
    ...login,
    paymentMapping: { CARD: "amex" },
  });

  await button("Add custom mapping").click();
  await textbox("Custom payment method name (must match POS)").fill("Typed last");
  // Enter is pressed with the cursor still in the name, so this one key has to take the name over
  // and save the form.
  await userEvent.keyboard("{Enter}");
  await expect.poll(listToasts).toEqual([MALL_SAVED]);
  // A text given to toHaveProperty is read as a path split at dots, so the name used here has
  // none, unlike "Mall voucher 2.0".
  expect(writes().at(-1).paymentMapping).toHaveProperty("Typed last");
});

test("a method that a colleague maps meanwhile shows at once, and stays beside one that is mapped here", async () => {
  const login = {
    ...TANGENT_FORM_DEFAULTS,
    enabled: true,
    machineId: "5",
    username: "shop",
    password: "right",
  };
  await callPutTangentConfig(SALON, "bangsar", login);
  const { save, queryClient } = await open(ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT);
  await expect.element(textbox("Machine ID")).toHaveValue("5");
  // Stores the mapping past the page, as a colleague's device would. The page learns of it only by
  // reading again.
  const store = (added: TangentPaymentMapping) =>
    callPutTangentConfig(SALON, "bangsar", {
      ...login,
      paymentMapping: { ...login.paymentMapping, ...added },
    });
  await store({ "Mall voucher 2.0": "voucher" });
  await queryClient.refetchQueries();
  await expect.element(textbox("Custom payment method name")).toHaveValue("Mall voucher 2.0");
  // A save without an edit of one's own, after which the colleague's entry must still stand.
  await save(MALL_SAVED);
  await choose(/CARD/, "amex");
  // No refetch follows, so the page does not know of the new CASH when it saves. The result must
  // hold both changes: CASH from here and CARD from the page.
  await store({ "Mall voucher 2.0": "voucher", CASH: "othersamount" });
  await save(MALL_SAVED);
  expect((await callGetTangentConfig(SALON, "bangsar")).config?.paymentMapping).toEqual({
    ...login.paymentMapping,
    "Mall voucher 2.0": "voucher",
    CASH: "othersamount",
    CARD: "amex",
  });
});
