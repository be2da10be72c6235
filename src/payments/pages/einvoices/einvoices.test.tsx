/*
 * Drives the e-invoice pages in a real browser: the list, the details and the form for a new
 * invoice. Each test starts from a cleared device with a signed-in user, and then draws the routes
 * at an address. Where the sample records do not suffice, a test replaces the answer of a call,
 * causes a fault or swaps the file of industry codes. The assertions wait for something visible
 * before they check that something else is absent, as an absence would also hold on a page still
 * loading.
 */
import { Route, Routes } from "react-router";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { answerInstead, clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { CreateInvoicePage } from "./CreateInvoicePage.tsx";
import { EInvoiceDetailsPage } from "./EInvoiceDetailsPage.tsx";
import { EInvoicesPage } from "./EInvoicesPage.tsx";

beforeEach(async () => {
  // Wide enough for the large-screen layout; a phone's would put the preview in another viewer.
  await page.viewport(1440, 900);
  await clearDevice();
  // Comes after the clearing, which could otherwise take the session away again.
  await signIn("aisyah");
});

/**
 * The three routes are drawn together, so that a click in the list can really lead to the details.
 * The permission is optional and replaces parts of the default one.
 */
const draw = (address: string, permission?: Partial<EvaluatedPermission>) =>
  drawInSalon(
    <div style={{ display: "grid", height: 800 }}>
      <Routes>
        <Route path={ROUTES.INVOICE} element={<EInvoicesPage />} />
        <Route path={ROUTES.INVOICE_DETAILS} element={<EInvoiceDetailsPage />} />
        <Route path={ROUTES.CREATE_INVOICE} element={<CreateInvoicePage />} />
      </Routes>
    </div>,
    { address, permission },
  );

const button = (name: string | RegExp) => page.getByRole("button", { name });

test("an e-invoice is found on the device, and nothing can be printed of one that could not be read", async () => {
  await draw(ROUTES.INVOICE);
  await expect.element(page.getByText("INV-000011")).toBeVisible();
  await page.getByRole("searchbox").fill("general pub");
  await expect.element(page.getByText("INV-000011")).not.toBeInTheDocument();
  // Set up before the click, so that the first reading of the details already fails.
  await causeFault({ path: "getInvoice", kind: "refuse" });
  await page.getByRole("link", { name: "INV-000012" }).click();
  await expect.element(page.getByText("Refused on request")).toBeVisible();
  // While the reading fails there is neither a sheet nor a print button. Both queries look once,
  // which is enough after the message has appeared.
  expect([button("Print PDF").query(), page.getByRole("article").query()]).toEqual([null, null]);
  await liftFaults();
  await button("Try again").click();
  await expect.poll(() => page.getByRole("article").getByRole("row").elements().length).toBe(51);
  await expect.element(page.getByRole("img", { name: /\/share\// })).toBeInTheDocument();
  // The sample document is not a new one, so opening it must not congratulate anybody.
  expect(page.getByText("Success", { exact: true }).query()).toBeNull();
});

test("the list's file tells a rejected document from the valid ones", async () => {
  // Catches the file on its way to the browser, and the silenced click below keeps an actual
  // download from starting.
  const handedOver = vi.spyOn(URL, "createObjectURL");
  vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(() => {});
  await draw(ROUTES.INVOICE);
  await expect.element(page.getByText("INV-000005")).toBeVisible();
  await button("More").click();
  await page.getByRole("menuitem", { name: "Download all" }).click();
  await expect.poll(() => handedOver.mock.calls).toHaveLength(1);
  const file = handedOver.mock.calls[0]?.[0];
  const text = file instanceof Blob ? await file.text() : "";
  // Takes the first cell of two rows, up to the comma. The rejected document carries its result in
  // its name, and the valid one has the bare number.
  expect(text.match(/^INV-00000[45][^,]*/gm)).toEqual(["INV-000005 (Rejected)", "INV-000004"]);
});

// Each case looks for its own message and for the absence of the other, so showing both at once
// would fail.
test.each([
  ["accepted", /created successfully/, /has rejected/],
  ["rejected", /has rejected/, /created successfully/],
])("a new document that was %s says so", async (result, said, unsaid) => {
  // Created now, so that it counts as new. The address brings no navigation state, so the
  // rejection has to be read from the document.
  const Item = { documentUid: "U1", result, createdDate: Date.now() };
  answerInstead("getInvoice", async () => Response.json({ Item }));
  await draw("/invoice/details/U1");
  await expect.element(page.getByText(said)).toBeVisible();
  expect(page.getByText(unsaid).query()).toBeNull();
});

test("a member from whom contacts are hidden finds none on an e-invoice", async () => {
  // The nesting follows the submitted document, where each element is a list and its text lies
  // under an underscore.
  const party = {
    Contact: [{ Telephone: [{ _: "+60123456789" }], ElectronicMail: [{ _: "ann@mail.example" }] }],
  };
  const Invoice = [{ ID: [{ _: "INV-1" }], AccountingCustomerParty: [{ Party: [party] }] }];
  answerInstead("getInvoice", async () =>
    Response.json({ Item: { documentUid: "U1", invoice: { Invoice } } }),
  );
  const sheet = page.getByRole("article");
  const permissions = { payment: 1, customers_contacts_hide: true } as const;
  // Drawn first with contacts hidden, then again with the default permission. The second drawing
  // proves that the sample does hold a telephone and an address; without it, the first check would
  // also pass on a sheet that could not read them.
  const { unmount } = await draw("/invoice/details/U1", { permissions });
  // Waits for the invoice's number first, as an empty sheet would lack the contacts too.
  await expect.element(sheet).toMatchTextContent("INV-1");
  await expect.element(sheet).not.toMatchTextContent(/6789|ann@/);
  await unmount();
  await draw("/invoice/details/U1");
  await expect.element(sheet).toMatchTextContent(/6789.*ann@/);
});

async function searchCodes(text: string, file?: string) {
  if (file) {
    // The file is given as a data URL, so no server is needed. It is set before the page is drawn
    // and put back when the test ends, because the tests share the settings object.
    Object.assign(SETTINGS, { industryCodes: `data:application/json,${file}` });
    onTestFinished(() => void Object.assign(SETTINGS, { industryCodes: "" }));
  }
  await draw(ROUTES.CREATE_INVOICE);
  await button(/MSIC code/).click();
  // This option is there with or without a file, so it shows that the list is open and ready for
  // typing.
  await expect.element(page.getByRole("option", { name: "00000 - NOT APPLICABLE" })).toBeVisible();
  await userEvent.keyboard(text);
}

test("an industry code is chosen from the published file, with its leading zero", async () => {
  // The code is a string; as a number, 01111 would lose its zero. Four digits are typed, so the
  // match has to come from the file.
  const rows = [{ Code: "01111", Description: "Growing of maize", "MSIC Category Reference": "A" }];
  await searchCodes("0111", JSON.stringify(rows));
  await page.getByRole("option", { name: "01111 - Growing of maize" }).click();
  await expect.element(button(/MSIC code/)).toHaveTextContent("01111 - Growing of maize");
  // Choosing a code also fills in the class from its description.
  await expect.element(page.getByRole("textbox", { name: "MSIC class" })).toHaveValue("Growing of maize");
});

// No file, broken JSON and a code that is a number instead of a string: all three have to end in
// the same fallback.
test.each([undefined, "[{", '[{"Code":1111}]'])(
  "with the file %s a typed code needs five digits",
  async (file) => {
    // Four digits offer nothing that starts with a digit. The fifth makes 96020, which can be
    // chosen although no file lists it.
    await searchCodes("9602", file);
    await expect.element(page.getByRole("option", { name: /^\d/ })).not.toBeInTheDocument();
    await userEvent.keyboard("0");
    await page.getByRole("option", { name: "96020" }).click();
    await expect.element(button(/MSIC code/)).toHaveTextContent("96020");
  },
);
