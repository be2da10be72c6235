import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button, textbox } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import { callGetClientSettings, callPutClientSettings } from "../../../../records/clientSettingsCalls.ts";

const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };

beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a deposit over 100 per cent is refused where it is typed, and its amount is kept", async () => {
  await callPutClientSettings({ ...WEBSITE, settings: { p_online_deposit_amt: 30 } });
  const { save } = await openBuilderPanel("payment-methods");
  await expect.element(button("Online deposit settings")).not.toBeInTheDocument();
  await page.getByRole("checkbox", { name: "Online deposit" }).click();
  await button("Online deposit settings").click();
  // Without a type the amount counts.
  await expect.element(textbox("Amount")).toHaveValue("30.00");
  await button("Percentage").click();
  await textbox("Percentage").fill("150");
  await button("Close").last().click();
  await button("Save").click();
  await button("Online deposit settings").click();
  await expect
    .element(page.getByRole("dialog").getByText("A percentage must be from 0 to 100"))
    .toBeVisible();
  await textbox("Percentage").fill("50");
  await button("Close").last().click();
  await save("Miniprogram Settings saved");
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({
    p_online_deposit: true,
    p_online_deposit_value_type: "percentage",
    p_online_deposit_perc: 50,
    p_online_deposit_amt: 30,
  });
});

test("the gateway's account is checked while it is in use, and its key cannot be read off the screen", async () => {
  await callPutClientSettings({ ...WEBSITE, settings: { p_online_full: true, byoApiKey: "gateway-key" } });
  const { save, listToasts } = await openBuilderPanel("payment-methods");
  const openDialog = () => button("Online payment settings").click();
  await openDialog();
  await button("BillPlz").click();
  await expect.element(page.getByLabelText("API Key")).toHaveAttribute("type", "password");
  await textbox("Recipient Email").fill("owner@melati");
  await button("Close").last().click();
  // A wrong account can be mended even when its payments are off.
  await page.getByRole("checkbox", { name: "Online full upfront payment" }).click();
  await expect.element(button("Online payment settings")).not.toBeInTheDocument();
  await button("Save").click();
  await openDialog();
  await expect.element(page.getByRole("dialog").getByText("Invalid email")).toBeVisible();
  expect(listToasts()).toEqual([]);

  await button("Custom").click();
  const chooser = document.querySelector<HTMLInputElement>('input[type="file"]');
  const picture = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "qr.svg", {
    type: "image/svg+xml",
  });
  if (chooser) await userEvent.upload(chooser, picture);
  await button("Close").last().click();
  await save("Miniprogram Settings saved");
  const stored = await callGetClientSettings(WEBSITE);
  expect(stored).toMatchObject({
    p_online_channel: "custom",
    recipientEmail: "owner@melati",
    byoApiKey: "gateway-key",
  });
  expect(stored?.p_custom_paym_instr_attachment).toMatch(/\/files\/.*svg$/);
  expect(JSON.stringify({ ...localStorage })).not.toContain("gateway-key");
});
