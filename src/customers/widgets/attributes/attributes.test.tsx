/*
 * Checks attribute inputs and the value view in a real browser, with the calendar set to another
 * time zone than the attributes use. The fill helper puts the inputs into a form and records its
 * attributes on every render, so a test can compare what is stored with what is shown. The tests
 * cover dates across zones, values of older shapes, edits that are taken back, and how values read
 * when they are only displayed.
 */
import { FormProvider, useForm, useWatch } from "react-hook-form";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { CustomAttributeField } from "./CustomAttributeField.tsx";
import { CustomAttributeValueView } from "./CustomAttributeValueView.tsx";

const { TEXT, NUMBER, DATE, BOOLEAN, MULTI_SELECT, SELECT, URL } = ATTRIBUTE_FIELD_TYPE;

/** 5 March 2026 in Kuala Lumpur, which in Bangkok begins on the 4th. */
const MARCH_5 = Date.UTC(2026, 2, 4, 16) / 1000;

// The calendar's zone is written after the device is cleared and before the member signs in, so
// that it is in place when the session starts.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  localStorage.setItem("orvella-calendar-preferences", JSON.stringify({ timeZone: "Asia/Bangkok" }));
  await signIn("aisyah");
});

/** Inputs in a form, whose attributes are written beside them. */
async function fill(attributes: CustomAttributeDefinition[], customAttributes: CustomAttributes = {}) {
  // Called while the form renders, so its last call holds the current attributes.
  const kept = vi.fn<(values: unknown) => void>();
  function Form() {
    const form = useForm({ defaultValues: { customAttributes } });
    kept(useWatch({ control: form.control, name: "customAttributes" }));
    return (
      <FormProvider {...form}>
        {attributes.map((attribute) => (
          <CustomAttributeField key={attribute.attributeId} attribute={attribute} />
        ))}
      </FormProvider>
    );
  }
  return { ...(await drawInSalon(<Form />)), kept };
}

test("a date stays the day that was chosen, wherever the business is, and an empty one is no date", async () => {
  const date = (attributeId: string) => ({ attributeId, label: attributeId, fieldType: DATE });
  const { getByRole, getByText } = await fill([date("tested"), date("due")], { tested: MARCH_5 });
  // 16:00 UTC on 4 March is midnight of the 5th in Kuala Lumpur but 23:00 on the 4th in Bangkok. A
  // "04" here would mean that the calendar's zone was used.
  await expect.element(getByRole("spinbutton", { name: /^day, tested/ })).toHaveTextContent("05");
  // Nothing is stored for "due", so the picker shows its placeholder and not the first day of
  // 1970.
  await expect.element(getByRole("spinbutton", { name: /^day, due/ })).toHaveTextContent("dd");
  await drawInSalon(<CustomAttributeValueView fieldType={DATE} value={MARCH_5} />);
  await expect.element(getByText("2026-03-05")).toBeVisible();
});

test("old values are read as they are, and get the attribute's type when they are changed", async () => {
  const { getByLabelText, getByRole, kept } = await fill(
    [
      { attributeId: "1", label: "Pressure", emoji: "💆", fieldType: NUMBER },
      { attributeId: "2", label: "Colours", fieldType: MULTI_SELECT, options: ["Red", "Blue"] },
      { attributeId: "3", label: "Hair", fieldType: SELECT, options: ["Fine"], required: true },
    ],
    { 1: "4", 2: { fieldType: TEXT, label: "Colours", value: ["Green"] }, 3: "Curly" },
  );
  // "Curly" is not among the options, yet it shows as chosen.
  await expect.element(getByRole("button", { name: /^Curly Hair/ })).toBeVisible();
  const pressure = getByLabelText(/Pressure/);
  await expect.element(pressure).toHaveValue("4");
  await pressure.fill("3.5");
  // Only the edited entry changes from a bare text to one with type and label. The untouched
  // "Curly" stays as it was stored.
  expect(kept).toHaveBeenLastCalledWith(
    expect.objectContaining({
      1: { fieldType: NUMBER, label: "Pressure", emoji: "💆", value: 3.5 },
      3: "Curly",
    }),
  );
  await pressure.fill("");
  // An emptied number is null and not 0. The stored value was "4", so this counts as a change and
  // not as a way back.
  expect(kept.mock.lastCall?.[0]).toMatchObject({ 1: { value: null } });
  // An option that is offered no more stays chosen beside a new one.
  await getByRole("combobox").click();
  // The entry was stored as TEXT with a list in it. The change keeps "Green" and gives it the
  // attribute's own type.
  await getByRole("option", { name: "Red" }).click();
  expect(kept.mock.lastCall?.[0]).toMatchObject({
    2: { fieldType: MULTI_SELECT, label: "Colours", value: expect.arrayContaining(["Green", "Red"]) },
  });
  // Closes the list of options, which stays open after a choice, before the next field is used.
  await userEvent.keyboard("{Escape}");
  await getByRole("button", { name: /^Curly Hair/ }).click();
  // Even a required attribute can be cleared. It then holds an empty text with its type.
  await getByRole("option", { name: "Clear" }).click();
  expect(kept.mock.lastCall?.[0]).toMatchObject({ 3: { fieldType: SELECT, label: "Hair", value: "" } });
});

test("what is typed and deleted again leaves no value behind", async () => {
  const { getByRole, kept } = await fill([{ attributeId: "formula", label: "Formula", fieldType: TEXT }]);
  await getByRole("textbox").fill("7");
  expect(kept.mock.lastCall?.[0]).toMatchObject({ formula: { value: "7" } });
  await getByRole("textbox").fill("");
  // The input yields "", which counts as the same as no stored value, so undefined is put back.
  // toEqual ignores keys that hold undefined.
  expect(kept.mock.lastCall?.[0]).toEqual({});
});

// Each row gives the type, the value, the text expected and the link's address, or null for no
// link. An address with another scheme stays plain text, false reads "No" instead of counting as
// empty, and a date that is no number is shown as it stands.
test.each([
  [URL, "https://instagram.com/ann", "https://instagram.com/ann", "https://instagram.com/ann"],
  [URL, "javascript:alert(1)", "javascript:alert(1)", null],
  [BOOLEAN, false, "No", null],
  [MULTI_SELECT, ["Nuts", "Latex"], "Nuts, Latex", null],
  [DATE, "next week", "next week", null],
  [TEXT, "", "", null],
])("a value of type %s that is %j reads %j", async (fieldType, value, text, link) => {
  const { container } = await drawInSalon(<CustomAttributeValueView fieldType={fieldType} value={value} />);
  await expect.poll(() => container.textContent).toBe(text);
  // Without a link the optional chain gives undefined, which is turned into null to match the
  // rows.
  expect(container.querySelector("a")?.getAttribute("href") ?? null).toBe(link);
});
