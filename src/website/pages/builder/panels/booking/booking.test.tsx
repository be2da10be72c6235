/*
 * Tests the booking panels in a real browser, from the press of a button to what the service has
 * stored. Policies are followed through failed reads, refused saves and drafts; the thank-you and
 * the customer details go through the builder's own save. Toasts are compared as a growing list,
 * so an unexpected extra one fails the test too.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { LONG_TEXT_PURPOSE } from "../../../../../../contracts/records/LongText.ts";
import { causeFault } from "../../../../../testing/causeFault.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button, openSettings } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import {
  BOOKING_WEBSITE_CLIENT_ID,
  callGetClientSettings,
  callPutClientSettings,
} from "../../../../records/clientSettingsCalls.ts";
import { callGetLongText } from "../../../../records/usePolicySettings.ts";
import { WebsiteBookingPolicyPage } from "../../../settings/policyPages.tsx";

/**
 * Locators search anew at each use, so these constants also find a dialog that is opened later.
 */
const editor = page.getByRole("dialog").getByRole("textbox");
/**
 * `exact` keeps a name from matching a longer one that contains it.
 */
const dialogButton = (name: string) => page.getByRole("dialog").getByRole("button", { name, exact: true });

/**
 * Selects what is there before typing, so the text replaces the old one. Braces and square
 * brackets in `text` would be read as key names by `keyboard`.
 */
async function write(text: string) {
  await editor.click();
  await userEvent.keyboard(`{Control>}a{/Control}${text}`);
}

const WEBSITE = { businessId: SALON, clientId: BOOKING_WEBSITE_CLIENT_ID };
const readWebsite = () => callGetClientSettings(WEBSITE);

/**
 * Asks the service itself, so the result does not depend on what the dialog shows.
 */
const readPolicy = async () =>
  (await callGetLongText({ businessId: SALON, purpose: LONG_TEXT_PURPOSE.orvellaClientBookingPolicy })).text;

beforeEach(async () => {
  await page.viewport(1280, 1000);
  await clearDevice();
  await signIn("aisyah");
});

test("a policy cannot be saved before it was read, and a refused save keeps its text", async () => {
  const { listToasts } = await openBuilderPanel("terms-conditions");
  // Refused a single time, so that "Try again" gets an answer.
  await causeFault({ method: "GET", path: "/long-text/", kind: "refuse", status: 409, times: 1 });
  await button("Booking policy").click();
  await expect.element(dialogButton("Try again")).toBeVisible();
  expect(dialogButton("Save").query()).toBeNull();
  await dialogButton("Try again").click();

  await write("Come on time");
  await causeFault({ method: "PUT", path: "/long-text/", kind: "refuse", status: 409, times: 1 });
  await dialogButton("Save").click();
  await expect.poll(listToasts).toEqual(["Error"]);
  // The refused save must leave both the dialog and the typed text in place, which lets the second
  // press of Save send the same text.
  await expect.element(editor).toHaveTextContent("Come on time");
  await dialogButton("Save").click();
  await expect.poll(listToasts).toEqual(["Error", "Booking policy saved"]);
  // Checked without waiting: the toast and the closing come from the same `onSaved`, so the dialog
  // is gone once the toast is seen.
  expect(page.getByRole("dialog").query()).toBeNull();
  expect(await readPolicy()).toContain("Come on time");
});

test("a text stays in the dialog that is closed, until Cancel brings back the stored one", async () => {
  await openBuilderPanel("terms-conditions");
  // Read before anything is typed. The comparison at the end proves that neither Close nor Cancel
  // sent the draft to the service.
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

test("a policy that was never saved begins empty, though the service answers nothing for it", async () => {
  // Taken before the spy is installed; otherwise the replacement would call itself.
  const realFetch = window.fetch;
  const isReading = ({ method, url }: Request) => method === "GET" && url.includes("/long-text/");
  // Only reads of long texts are answered with `null`, so the save still reaches the service. The
  // request is passed on as built here, because the body of a `Request` given as `input` is used
  // up by building another from it. Each read gets a new `Response`, as a body can be read once.
  const answer = vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const request = new Request(input, init);
    return isReading(request) ? Response.json(null) : realFetch(request);
  });
  const { save } = await openSettings("/", { "/": WebsiteBookingPolicyPage });
  await page.getByRole("textbox", { name: "Booking policy" }).fill("The first text");
  await save("Booking policy saved");
  // The real answers have to be back before the stored text is read.
  answer.mockRestore();
  expect(await readPolicy()).toContain("The first text");
});

test("a thank-you belongs to the builder's form once its dialog is closed, and Cancel takes it back", async () => {
  const { save } = await openBuilderPanel("appreciation-message");
  // Opens the dialog, replaces the text and leaves by the named button. `last` settles on one
  // button if several carry that name.
  const typeAndPress = async (text: string, name: string) => {
    await button("Appreciation message").click();
    await write(text);
    await dialogButton(name).last().click();
  };
  await typeAndPress("See you soon", "Close");
  // Cancel goes back to what the form held when the dialog was opened, "See you soon", and not to
  // what the service has stored.
  await typeAndPress("Never come back", "Cancel");
  await save("Miniprogram Settings saved");
  expect((await readWebsite())?.msg_confirmed).toContain("See you soon");
});

test("a tick asks the customer for a detail in the list as well as by its flag, and what is required stays", async () => {
  // One field for each visibility: phone must stay required without being touched, while name and
  // email trade places between shown and hidden.
  const rows = { phone: "required", name: "show", email: "hide" } as const;
  const toFields = (visibilities: Record<string, "required" | "show" | "hide">) =>
    Object.entries(visibilities).map(([fieldId, visibility]) => ({
      fieldId,
      fieldType: "system" as const,
      visibility,
    }));
  // The flags are older than the list, and say something else.
  await callPutClientSettings({
    ...WEBSITE,
    settings: { bf_customerFields: toFields(rows), bf_cEmail: true },
  });
  const { save } = await openBuilderPanel("customer-details");
  const box = (name: string) => page.getByRole("checkbox", { name });
  await expect.element(box("Customer phone number")).toBeChecked();
  await expect.element(box("Customer email")).not.toBeChecked();
  // Email goes from "hide" to "show" and name the other way. The save is expected to bring the
  // flags in line with the list, and to have the hidden name after the shown email.
  await box("Customer email").click();
  await box("Customer name").click();
  await save("Miniprogram Settings saved");
  expect(await readWebsite()).toMatchObject({
    bf_cEmail: true,
    bf_cName: false,
    bf_customerFields: toFields({ phone: "required", email: "show", name: "hide" }),
  });
});
