/*
 * Drives both attribute settings pages in a real browser and checks what reaches storage. A test
 * signs in, opens an address through `open`, edits by clicks, keys or drags, saves, and reads the
 * list back with `readCustomers` or `readBookings`, so that it judges the stored data as well as
 * the screen. The booking tests first put their own list into storage, while the customer tests
 * build on the fields that the salon already has. Faults and writes made behind the open page
 * stand for bad connections and for colleagues.
 */
import { beforeEach, expect, test } from "vitest";
import { cdp, type Locator, page, userEvent } from "vitest/browser";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { SmartFormFieldDefinition } from "../../../../contracts/records/SmartForm.ts";
import {
  callGetBookingAttributeConfig,
  callPutBookingAttributeConfig,
} from "../../../appointments/records/bookingAttributeCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { callGetCustomerAttributeConfig } from "../../../customers/records/attributeCalls.ts";
import { callGetFormTemplate, callPutFormTemplate } from "../../../customers/records/forms/smartFormCalls.ts";
import { SmartFormAttributeField } from "../../../customers/widgets/attributes/smartForm/SmartFormAttributeField.tsx";
import { CreateCustomerModal } from "../../../customers/widgets/pick/CreateCustomerModal.tsx";
import { writePdf } from "../../../design-system/documents/writePdf.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { catchUp, dragByMouse } from "../../../testing/kitTestTools.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { BookingAttributesPage, CustomerAttributesPage } from "./attributePages.tsx";

const CONSENT = { templateId: "consent", templateVersionId: "consent#v1" };

/**
 * Besides the two settings pages, it mounts two places where the fields are used. A test can thus
 * go there with `router.navigate` in the same session and see whether a save has reached what was
 * already loaded.
 */
const open = (address: string) =>
  openSettings(address, {
    [ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES]: CustomerAttributesPage,
    [ROUTES.SETTINGS_BOOKING_ATTRIBUTES]: BookingAttributesPage,
    "/customer": () => <CreateCustomerModal isOpen setOpen={() => {}} onCustomerCreated={() => {}} />,
    "/consent": () => (
      <SmartFormAttributeField
        label="Consent"
        attributeId="consent"
        template={CONSENT}
        value={{}}
        onChange={() => {}}
      />
    ),
  });
/**
 * The match has to be exact: a loose one ignores case and takes parts of words, so "A" would also
 * find a row with the choice "a".
 */
const row = (label: string) =>
  page.getByRole("listitem").filter({ has: page.getByText(label, { exact: true }) });
const inRow = (label: string, name: string) => row(label).getByRole("button", { name, exact: true });
/**
 * In an open row the first handle is that of the row itself, and those of its choices follow. With
 * the choices a, b and c, index 1 is a and index 3 is c.
 */
const handles = (within: Locator) => within.getByRole("button", { name: /^Move entry/ });
const readCustomers = async () => (await callGetCustomerAttributeConfig(SALON)).customerAttributesConfig;
const readBookings = async () => (await callGetBookingAttributeConfig(SALON)).bookingAttributesConfig ?? [];

/**
 * Takes the first file input in the page, so the step that asks for a file must be showing. The
 * body merely stands in for null and can't receive a file.
 */
const chooseFile = (file: File) =>
  userEvent.upload(document.querySelector("input[type=file]") ?? document.body, file);

/**
 * The list is stored before the page opens, so the form starts from it and counts it as unchanged.
 */
async function openWithBookingFields(attributes: CustomAttributeDefinition[]) {
  await callPutBookingAttributeConfig(SALON, attributes);
  return open(ROUTES.SETTINGS_BOOKING_ATTRIBUTES);
}

beforeEach(async () => {
  // The mouse events in the consent test aim at window coordinates, so what they drag has to lie
  // within the window.
  await page.viewport(1440, 1400);
  await clearDevice();
  await signIn("aisyah");
});

test("a new customer field and a half-typed choice are stored, and a field that is switched off stays so", async () => {
  const { save, router } = await open(ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES);
  await inRow("Hair type", "Edit").click();
  // The stored field has no such flag, so the tick comes from the checkbox's default. Showing it
  // must not count as an edit, which is why Cancel is still disabled.
  await expect.element(page.getByRole("checkbox", { name: "Show in quick preview" })).toBeChecked();
  await expect.element(button("Cancel")).toBeDisabled();

  await button("Select").click();
  // The key goes to whatever has the focus. One press empties the name only if adding a field
  // focuses its name and selects the text.
  await userEvent.keyboard("{Delete}");
  await button("Save").click();
  await expect.poll(() => page.getByText("Field name cannot be empty").elements()).toHaveLength(2);
  await expect.element(row("Untitled")).toBeVisible();
  await textbox("Field name").fill("Tea");
  await button("Add first option").click();
  await userEvent.keyboard("  Green {Enter}");
  await button("Add").click();
  // Escape drops the half-typed choice, so the new field ends up with "Green" alone.
  await userEvent.keyboard("half typed{Escape}");
  await inRow("Hair type", "Edit").click();
  await button("Add").click();
  // No Enter follows: the text stays in the open input as `newOption`, and the save itself trims
  // it and appends it as "Dry".
  await userEvent.keyboard(" Dry ");
  // The first PUT is cut off, and the save must still end well without a second click.
  await causeFault({ method: "PUT", path: "/customer-attribute-config", kind: "cut", times: 1 });
  await save("Customer attributes saved");

  const stored = await readCustomers();
  // This field was not edited, so `toStoredAttributes` hands back its former record with its
  // status. An edited one would get "active".
  expect(stored.find(({ label }) => label === "Old loyalty card")?.status).toBe("inactive");
  expect(stored[0]?.options).toEqual(["Fine", "Normal", "Thick", "Curly", "Dry"]);
  expect(stored.at(-1)).toEqual({
    attributeId: expect.stringMatching(/^cattr_[\w-]{6}$/),
    label: "Tea",
    fieldType: "select",
    status: "active",
    required: false,
    showInTooltip: true,
    options: ["Green"],
  });
  // Hair type did change, through its options, yet the default that was merely shown is not
  // written along with it.
  expect(stored[0]).not.toHaveProperty("showInTooltip");
  await expect.element(button("Cancel")).toBeDisabled();
  await router.navigate("/customer");
  await expect.element(page.getByText("Tea", { exact: true })).toBeInTheDocument();
});

test("rows change places and choices move; the open row stays open, and Cancel brings the stored list back", async () => {
  const { save } = await openWithBookingFields(
    ["A", "B", "C"].map((label) => ({
      attributeId: label,
      label,
      fieldType: "select",
      options: ["a", "b", "c"],
    })),
  );
  await inRow("A", "Edit").click();
  // A choice is moved, not swapped: a, b, c becomes b, c, a.
  await dragByMouse(handles(row("A")).nth(1), handles(row("A")).nth(3));
  // Rows do swap: A, B, C becomes C, B, A, with B staying in the middle.
  await dragByMouse(handles(row("A")).first(), row("C"));
  await expect.element(textbox("Field name")).toHaveValue("A");
  await button("b").click();
  await textbox("Option name").fill(" bee ");
  await userEvent.keyboard("{Enter}");
  await save("Booking Attributes saved");
  expect((await readBookings()).map(({ label, options }) => `${label} ${options}`)).toEqual([
    "C a,b,c",
    "B a,b,c",
    "A bee,c,a",
  ]);

  await inRow("C", "Delete").click();
  await expect.element(textbox("Field name")).toHaveValue("A");
  await inRow("A", "Delete").click();
  await inRow("B", "Delete").click();
  // Cancel goes back to the list as last saved. The loop below can click Delete in each of the
  // three rows only if all of them have returned.
  await button("Cancel").click();
  for (const label of ["A", "B", "C"]) await inRow(label, "Delete").click();
  await save("Booking Attributes saved");
  expect(await readBookings()).toEqual([]);
});

test("a field is placed and moved on the zoomed consent form, and can then be filled in", async () => {
  const { save, router } = await open("/consent");
  // So that the cache holds the template as it was.
  await button(/Fill form/).click();
  await expect.element(page.getByLabelText("Full name")).toBeVisible();
  await router.navigate(ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES);
  await inRow("Treatment consent", "Edit").click();
  await inRow("Treatment consent", "Edit").click();
  await expect.element(button(/^Full name/)).toBeVisible();
  // Two steps, to 125 and then 150 per cent, so that 1.5 px on the screen make one unit on the
  // page.
  for (const _ of [125, 150]) await button("Zoom in").click();
  await button("Add field").click();
  await page.getByRole("menuitem", { name: "Text field" }).click();
  // The click at 300, 150 is 200, 100 in page units. It marks the centre of a box of 180 by 50, so
  // the corner lies at 200 - 90 = 110 and 100 - 25 = 75.
  await button("Place the field on this page").click({ position: { x: 300, y: 150 } });
  const placed = button(/^Text 3/);
  await expect.poll(() => placed.element().parentElement?.offsetLeft).toBe(110);

  const { x, y } = placed.element().getBoundingClientRect();
  for (const [type, travel] of [
    ["mousePressed", 0],
    ["mouseMoved", 30],
    ["mouseReleased", 30],
  ] as const) {
    // Capturing a pointer needs one that the browser knows to be active, so the events come from
    // the browser and not from a script. The 30 px of travel are 20 page units, which takes x from
    // 110 to 130. The release is at the same spot and adds nothing.
    await cdp().send("Input.dispatchMouseEvent", {
      type,
      x: x + 20 + travel,
      y: y + 20,
      button: "left",
      buttons: 1,
      clickCount: 1,
    });
    await catchUp();
  }
  await placed.dblClick();
  // Escape must bring back the old name and leave the designer open, or the next double click
  // would find no field.
  await userEvent.keyboard("Dropped{Escape}");
  await placed.dblClick();
  await userEvent.keyboard(" Next of kin {Enter}");
  await button("Done").click();
  await save("Customer attributes saved");
  // A new field is appended, so it is the last one of the template.
  const added = (await readCustomers())
    .find(({ attributeId }) => attributeId === "consent")
    ?.smartFormTemplate?.fieldDefinitions?.at(-1);
  expect(added).toMatchObject({
    label: "Next of kin",
    pageNumber: 1,
    position: { x: 130, y: 75, width: 180, height: 50 },
  });

  await router.navigate("/consent");
  // This form was loaded before the edit, so the new field can be filled in only if the save has
  // renewed the cached template.
  await button(/Fill form/).click();
  await page.getByLabelText("Next of kin").fill("Ann");
});

test("the designer waits for the stored template, and keeps the fields that the attribute's copy lacks or a colleague has placed", async () => {
  const address = { businessId: SALON, templateId: "shared" };
  // `CONSENT` is spread last, so its id wins over "shared" and the salon's consent form is read.
  // The next line turns the order round and gives the copy the id "shared".
  const consent = await callGetFormTemplate({ ...address, ...CONSENT });
  const template = { ...consent, ...address, templateVersionId: "shared#v1" };
  await callPutFormTemplate({ businessId: SALON, template });
  await causeFault({ method: "GET", path: "/formTemplates/shared", kind: "refuse" });
  // The attribute's copy has no fields, so a "Full name" in the designer can only come from the
  // stored template.
  const smartFormTemplate = { ...template, fieldDefinitions: [] };
  const { save } = await openWithBookingFields([
    { attributeId: "form", label: "Form", fieldType: "smartForm", smartFormTemplate },
  ]);
  await inRow("Form", "Edit").click();
  await inRow("Form", "Edit").click();
  await expect.element(button("Try again")).toBeVisible();
  await liftFaults();
  await button("Try again").click();
  await button(/^Full name/).click();
  // Stored while the designer is open, as by a colleague. It has no label, so the filter on "Full
  // name" further down keeps it.
  const witness = { fieldId: "witness", type: "text", pageNumber: 1, position: { x: 9, y: 9 } } as const;
  const fields: SmartFormFieldDefinition[] = [...(consent.fieldDefinitions ?? []), witness];
  await callPutFormTemplate({ businessId: SALON, template: { ...template, fieldDefinitions: fields } });
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await button("Done").click();
  await save("Booking Attributes saved");

  const fieldDefinitions = fields.filter(({ label }) => label !== "Full name");
  // The deletion is applied to the template as stored by then, which keeps the witness, and the
  // attribute's copy gets the same result.
  expect((await callGetFormTemplate(address)).fieldDefinitions).toEqual(fieldDefinitions);
  expect((await readBookings())[0]?.smartFormTemplate).toEqual({ ...template, fieldDefinitions });
});

test("only PDFs are taken; when one of two fails, no list is written, and the next try makes no template twice", async () => {
  const { save, listToasts } = await openWithBookingFields([]);
  // The second name has its ending in capitals, which must not matter.
  for (const name of ["one.pdf", "two.PDF"]) {
    await button("Smart form").click();
    const pdf = await (await fetch(writePdf([[name]]))).blob();
    await chooseFile(new File(["<p>No document</p>"], "page.html", { type: "text/html" }));
    await expect.element(page.getByText(/^This file is not a PDF/)).toBeVisible();
    await chooseFile(new File([pdf], name, { type: "application/pdf" }));
    await expect.element(page.getByText("1 / 1")).toBeVisible();
    await button("Done").click();
  }
  const { sent } = watchCalls();
  // One of the two uploads is refused. `Promise.all` then rejects before the list is written, so
  // the bookings stay empty although the other template may be stored.
  await causeFault({ method: "PUT", path: "/formTemplates", kind: "refuse", times: 1 });
  await button("Save").click();
  await expect.poll(listToasts).toEqual(["Error"]);
  expect(await readBookings()).toEqual([]);

  await save("Booking Attributes saved");
  const templates = (await readBookings()).map(({ smartFormTemplate }) => smartFormTemplate);
  expect(templates).toMatchObject(
    ["one.pdf", "two.PDF"].map((filename) => ({ filename, s3Key: expect.stringContaining("/files/") })),
  );
  expect(JSON.stringify(templates)).not.toContain("pendingFile");
  // Ids are compared as sets, so sending one template again under its id is fine. A fresh id on
  // the second try would add a third member and fail the test.
  const made = sent
    .filter(({ address }) => address.endsWith("/formTemplates"))
    .map(({ body }) => JSON.parse(body).templateId);
  expect(new Set(made)).toEqual(new Set(templates.map((template) => template?.templateId)));
});

test("of two people with the fields open, both add and change some, and a field that one deletes is gone", async () => {
  const select = (attributeId: string, ...options: string[]) =>
    ({ attributeId, label: attributeId, fieldType: "select", status: "active", options }) as const;
  const { save } = await openWithBookingFields([select("Tea", "Green"), select("Room", "1"), select("Old")]);
  await inRow("Tea", "Edit").click();
  await button("Add").click();
  await userEvent.keyboard("Black{Enter}");
  await button("Number").click();
  // Written behind the open form: Tea and Room gain a choice, Allergies and Diet are new, and Old
  // is gone. The save has to join both edits: Tea keeps "ALL" and gains "Black", and Old doesn't
  // return, as nothing was changed in it here.
  await callPutBookingAttributeConfig(SALON, [
    select("Tea", "ALL", "Green"),
    select("Allergies", "Nuts"),
    select("Room", "1", "2"),
    select("Diet"),
  ]);
  await save("Booking Attributes saved");
  expect((await readBookings()).map(({ label, options = [] }) => [label, ...options].join())).toEqual([
    "Tea,ALL,Green,Black",
    "Allergies,Nuts",
    "Room,1,2",
    "Diet",
    "New number field",
  ]);
  // After the save the form shows the joined list, and the row that was open stays open although
  // its position has changed.
  await expect.element(textbox("Field name")).toHaveValue("New number field");
  await expect.element(row("Allergies")).toBeVisible();
});
