/*
 * Runs the payment dialogs in a real browser, from the panel through the form to the stored client
 * settings. Each test puts its settings in place before it opens the builder, because the form
 * starts from what is stored then. Two ways out of a dialog are told apart throughout: Close keeps
 * the edits in the form for the next save, while Cancel takes back what was done since the dialog
 * was opened. A save that has to succeed goes through the save helper with the expected toast; one
 * that has to be refused is a plain press of the button.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { causeFault } from "../../../../../testing/causeFault.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button, textbox } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import { callGetClientSettings, callPutClientSettings } from "../../../../records/clientSettingsCalls.ts";

const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };

/**
 * Takes the first file input in the document, so it serves the carousel panel as well as an open
 * dialog.
 */
async function pickPicture() {
  const chooser = document.querySelector<HTMLInputElement>('input[type="file"]');
  const picture = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "qr.svg", {
    type: "image/svg+xml",
  });
  if (chooser) await userEvent.upload(chooser, picture);
}

beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a deposit over 100 per cent is refused where it is typed, and its amount is kept", async () => {
  await callPutClientSettings({ ...WEBSITE, settings: { p_online_deposit_amt: 30 } });
  const { save } = await openBuilderPanel("payment-methods");
  // The gear button is there only while its method is ticked, so the checkbox has to come first.
  await expect.element(button("Online deposit settings")).not.toBeInTheDocument();
  await page.getByRole("checkbox", { name: "Online deposit" }).click();
  await button("Online deposit settings").click();
  // Without a type the amount counts.
  await expect.element(textbox("Amount")).toHaveValue("30.00");
  await button("Percentage").click();
  await textbox("Percentage").fill("150");
  // Close accepts even the wrong 150. It stays in the form, and the save below is what gets
  // refused.
  await button("Close").last().click();
  await button("Save").click();
  await button("Online deposit settings").click();
  await expect
    .element(page.getByRole("dialog").getByText("A percentage must be from 0 to 100"))
    .toBeVisible();
  await textbox("Percentage").fill("50");
  await button("Close").last().click();
  await save("Miniprogram Settings saved");
  // The amount of 30 is still stored beside the percentage of 50; the type alone decides which of
  // the two counts.
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({
    p_online_deposit: true,
    p_online_deposit_value_type: "percentage",
    p_online_deposit_perc: 50,
    p_online_deposit_amt: 30,
  });
});

test("Cancel takes back what was typed in the dialog, a charge and a picked picture included", async () => {
  const settings = {
    p_online_full: true,
    p_online_channel: "custom",
    p_other_charges: [{ name: "Towel", amount: 3 }],
  } as const;
  // The const assertion makes the charges read-only, so they are copied into an ordinary array for
  // the call.
  await callPutClientSettings({
    ...WEBSITE,
    settings: { ...settings, p_other_charges: [...settings.p_other_charges] },
  });
  const { save } = await openBuilderPanel("payment-methods");
  const dialog = page.getByRole("dialog");
  // Places count from 0: Towel is at 0, Tea comes to 1 and Cake to 2.
  const charge = (place: number) => dialog.getByRole("textbox", { name: "Name" }).nth(place);
  const addCharge = async (place: number, name: string) => {
    await dialog.getByRole("button", { name: "Add", exact: true }).click();
    await charge(place).fill(name);
  };
  await button("Online payment settings").click();
  await addCharge(1, "Tea");
  // Closing here accepts Tea. The second visit to the dialog starts from Towel and Tea, and that
  // is the state to which its Cancel has to return.
  await button("Close").last().click();

  await button("Online payment settings").click();
  await addCharge(2, "Cake");
  await charge(0).fill("Robe");
  await pickPicture();
  // Three changes have to go at once: the added Cake, Towel renamed to Robe in place, and the
  // picked file.
  await button("Cancel").last().click();
  await save("Miniprogram Settings saved");
  const stored = await callGetClientSettings(WEBSITE);
  expect(stored?.p_other_charges?.map(({ name }) => name)).toEqual(["Towel", "Tea"]);
  // The picture was only chosen, so after Cancel the save must not have uploaded it or stored an
  // address for it.
  expect(stored?.p_custom_paym_instr_attachment).toBeUndefined();
});

test("Cancel leaves nothing in a website that had none of it, and keeps a picture that arrived meanwhile", async () => {
  // The answer is kept as the yardstick for the end: the website as it was before any dialog was
  // opened.
  const stored = await callPutClientSettings({
    ...WEBSITE,
    settings: { p_online_deposit: true, p_online_full: true },
  });
  const { save, listToasts } = await openBuilderPanel("payment-methods", "appreciation-message", "carousel");
  await expect.element(page.getByText("Upload images")).toBeVisible();
  const pictures = page.getByRole("img", { name: /Carousel image/ });
  // Counting does not wait for anything, so the check of the upload text above makes sure that the
  // panel is drawn first.
  const count = pictures.elements().length;
  // Two seconds hold the upload back until the deposit dialog is open, so that the picture arrives
  // between opening and Cancel.
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 2000, times: 1 });
  await pickPicture();
  await button("Online deposit settings").click();
  await textbox("Amount").fill("50");
  // The toast is raised after the address has been handed on to the form, so once it shows, the
  // picture is in the form and Cancel has the chance to lose it.
  await expect.poll(listToasts).toEqual(["Success"]);
  await button("Cancel").last().click();
  await button("Appreciation message").click();
  await page.getByRole("dialog").getByRole("textbox").fill("See you soon");
  await button("Cancel").last().click();
  await button("Online payment settings").click();
  await button("BillPlz").click();
  await textbox("Recipient Email").fill("owner@melati.example");
  await button("Cancel").last().click();

  // A change outside the dialogs gives the save something to write to the client settings.
  await page.getByRole("checkbox", { name: "Pay at store" }).click();
  await save("Miniprogram Settings saved");
  // The comparison passes over undefined keys but not over an empty string, a null or a default
  // left behind by a cancelled dialog. Only the cash setting and the customer fields may have been
  // added.
  expect(await callGetClientSettings(WEBSITE)).toEqual({
    ...stored,
    p_cash: true,
    bf_customerFields: expect.anything(),
  });
  // One more picture than before: Cancel took back the amount but not the upload that ended while
  // the dialog was open.
  expect(pictures.elements()).toHaveLength(count + 1);
});

test("a half-typed phone number waits in its field, and counts only while the gateway is the channel", async () => {
  const recipientPhoneNo = "+60123456789";
  await callPutClientSettings({
    ...WEBSITE,
    settings: { p_online_full: true, p_online_channel: "billplz", recipientPhoneNo },
  });
  const { save, listToasts } = await openBuilderPanel("payment-methods");
  await button("Online payment settings").click();
  // Waits until the field can be typed in.
  await expect.element(textbox("Phone Number")).toBeEnabled();
  await textbox("Phone Number").fill("12 345");
  await button("Close").last().click();
  await button("Save").click();
  await button("Online payment settings").click();
  // The unfinished text outlives the closing of the dialog, although it is no valid number that
  // could be stored.
  await expect.element(textbox("Phone Number")).toHaveValue("12 345");
  await expect.element(textbox("Phone Number")).toBeInvalid();
  // No toast at all means that the save was neither carried out nor reported as failed; the field
  // alone shows what is wrong.
  expect(listToasts()).toEqual([]);
  await button("Custom").click();
  await button("Close").last().click();
  await save("Miniprogram Settings saved");
  // With the other channel the half-typed number no longer holds up the save, and the record keeps
  // the full number that it had.
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({
    p_online_channel: "custom",
    recipientPhoneNo,
  });
});

test("the gateway's account is checked while it is in use, and its key cannot be read off the screen", async () => {
  // A key but no channel is stored, so the dialog opens with the custom instructions and the
  // gateway has to be chosen first.
  await callPutClientSettings({ ...WEBSITE, settings: { p_online_full: true, byoApiKey: "gateway-key" } });
  const { save, listToasts } = await openBuilderPanel("payment-methods");
  const openDialog = () => button("Online payment settings").click();
  await openDialog();
  await button("BillPlz").click();
  await expect.element(page.getByLabelText("API Key")).toHaveAttribute("type", "password");
  // An address without a dot in its domain, which the form refuses.
  await textbox("Recipient Email").fill("owner@melati");
  await button("Close").last().click();
  // A wrong account can be mended even when its payments are off.
  await page.getByRole("checkbox", { name: "Online full upfront payment" }).click();
  await expect.element(button("Online payment settings")).not.toBeInTheDocument();
  await button("Save").click();
  // Nobody has ticked the payments again, so this press works only if the refused save has brought
  // the button back.
  await openDialog();
  await expect.element(page.getByRole("dialog").getByText("Invalid email")).toBeVisible();
  expect(listToasts()).toEqual([]);

  await button("Custom").click();
  await pickPicture();
  await button("Close").last().click();
  await save("Miniprogram Settings saved");
  const stored = await callGetClientSettings(WEBSITE);
  // The same wrong address goes through now, since it is checked only while the gateway is the
  // channel. Neither it nor the key is wiped by the change.
  expect(stored).toMatchObject({
    p_online_channel: "custom",
    recipientEmail: "owner@melati",
    byoApiKey: "gateway-key",
  });
  // The picked file was uploaded by the save, and the setting holds its address.
  expect(stored?.p_custom_paym_instr_attachment).toMatch(/\/files\/.*svg$/);
  // The entries of the storage are spread into a plain object so that all of them can be searched
  // as one text.
  expect(JSON.stringify({ ...localStorage })).not.toContain("gateway-key");
});
