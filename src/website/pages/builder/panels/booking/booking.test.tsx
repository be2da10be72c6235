import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { LONG_TEXT_PURPOSE } from "../../../../../../contracts/records/LongText.ts";
import { causeFault } from "../../../../../testing/causeFault.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import { BOOKING_WEBSITE_CLIENT_ID, callGetClientSettings } from "../../../../records/clientSettingsCalls.ts";
import { callGetLongText } from "../../../../records/usePolicySettings.ts";

const editor = page.getByRole("dialog").getByRole("textbox");
const dialogButton = (name: string) => page.getByRole("dialog").getByRole("button", { name, exact: true });

async function write(text: string) {
  await editor.click();
  await userEvent.keyboard(`{Control>}a{/Control}${text}`);
}

const readPolicy = async () =>
  (await callGetLongText({ businessId: SALON, purpose: LONG_TEXT_PURPOSE.orvellaClientBookingPolicy })).text;

beforeEach(async () => {
  await page.viewport(1280, 1000);
  await clearDevice();
  await signIn("aisyah");
});

test("a policy cannot be saved before it was read, and a refused save keeps its text", async () => {
  const { listToasts } = await openBuilderPanel("terms-conditions");
  await causeFault({ method: "GET", path: "/long-text/", kind: "refuse", status: 409, times: 1 });
  await button("Booking policy").click();
  await expect.element(dialogButton("Try again")).toBeVisible();
  expect(dialogButton("Save").query()).toBeNull();
  await dialogButton("Try again").click();

  await write("Come on time");
  await causeFault({ method: "PUT", path: "/long-text/", kind: "refuse", status: 409, times: 1 });
  await dialogButton("Save").click();
  await expect.poll(listToasts).toEqual(["Error"]);
  await expect.element(editor).toHaveTextContent("Come on time");
  await dialogButton("Save").click();
  await expect.poll(listToasts).toEqual(["Error", "Booking policy saved"]);
  expect(page.getByRole("dialog").query()).toBeNull();
  expect(await readPolicy()).toContain("Come on time");
});

test("a text stays in the dialog that is closed, until Cancel brings back the stored one", async () => {
  await openBuilderPanel("terms-conditions");
  const stored = await readPolicy();
  await button("Booking policy").click();
  await write("Half a thought");
  await dialogButton("Close").click();
  await button("Booking policy").click();
  await expect.element(editor).toHaveTextContent("Half a thought");
  await dialogButton("Cancel").click();
  await button("Booking policy").click();
  await expect.element(editor).not.toHaveTextContent("Half a thought");
  expect(await readPolicy()).toBe(stored);
});

test("a thank-you is a part of the builder's form, however its dialog is closed", async () => {
  const { save } = await openBuilderPanel("appreciation-message");
  await button("Appreciation message").click();
  await write("See you soon");
  await dialogButton("Cancel").click();
  await save("Miniprogram Settings saved");
  const address = { businessId: SALON, clientId: BOOKING_WEBSITE_CLIENT_ID };
  expect((await callGetClientSettings(address))?.msg_confirmed).toContain("See you soon");
});
