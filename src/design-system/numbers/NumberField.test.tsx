/*
 * Tests typing, pasting, stepping and leaving a number field with real keys and clicks in a
 * browser. Owned stands for a form that keeps the value: it records each reported number in the
 * shared onChange and passes it back as the new value. The tests then compare both the text in the
 * field and the list of reports. That list is emptied whenever it is read, so each check covers
 * what has happened since the one before.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { StepperNumberField } from "./StepperNumberField.tsx";
import { TableCellStepperNumberField } from "./TableCellStepperNumberField.tsx";

const onChange = vi.fn();
/**
 * Splicing takes the calls out of the mock, so calling this without using the result discards
 * them. Reports that are not read stay in the list for the next reader, even in another test.
 */
const reports = () => onChange.mock.calls.splice(0).map(([number]) => number);

/**
 * The value passed in is only the first one; after that the state decides. Sending the form sets
 * it to undefined, which stands for an empty field.
 */
function Owned({ value: first, ...props }: NumberFieldProps) {
  const [value, setValue] = useState(first);
  function keep(number: number) {
    onChange(number);
    setValue(number);
  }
  return (
    <form action={() => setValue(undefined)}>
      <StepperNumberField {...props} label="Price" value={value} onChange={keep} />
    </form>
  );
}

test("a number is reported as it is typed, and rounded when the field is left", async () => {
  const { getByRole } = await render(<Owned value={5} formatOptions={{ maximumFractionDigits: 2 }} />, {
    wrapper: GalleryStage,
  });
  const field = getByRole("textbox", { name: "Price" });
  await expect.element(field).toHaveValue("5.00");
  // Goes into the field and out again: a visit without typing must not report anything.
  await userEvent.keyboard("{Tab}{Tab}");
  expect(reports()).toEqual([]);
  await field.fill("8.14159");
  await expect.element(field).toHaveValue("8.14159");
  // The letter is not accepted. Leaving the field then rounds 8.14159 to 8.14, which is the second
  // report below.
  await userEvent.keyboard("a{Tab}");
  await expect.element(field).toHaveValue("8.14");
  expect(reports()).toEqual([8.14159, 8.14]);

  await field.clear();
  // A comma counts as the decimal mark here, so this is twelve and a half.
  await userEvent.keyboard("12,50{Tab}");
  await expect.element(field).toHaveValue("12.50");

  // Sending the form empties it for the next customer, whose price is not the last one's.
  await userEvent.click(field);
  await userEvent.keyboard("7{Enter}");
  await expect.element(field).toHaveValue("");
  // Drops what was reported so far. Leaving the emptied field must then stay silent, or the 7
  // would come back.
  reports();
  await userEvent.keyboard("{Tab}");
  expect(reports()).toEqual([]);
});

test("a price is typed and pasted over as people write it", async () => {
  const { getByRole } = await render(<Owned value={88} currency="myr" />, { wrapper: GalleryStage });
  const field = getByRole("textbox", { name: "Price" });
  // The triple click selects the old price, so the typed text replaces it.
  await userEvent.tripleClick(field);
  await userEvent.keyboard("RM95{Tab}");
  await expect.element(field).toHaveValue("95.00");

  // A Chinese keyboard composes the letters.
  await userEvent.tripleClick(field);
  // Puts the R into the field as text that is still being composed, which ordinary key presses do
  // not do.
  await cdp().send("Input.imeSetComposition", { text: "R", selectionStart: 1, selectionEnd: 1 });
  await userEvent.keyboard("60{Tab}");
  await expect.element(field).toHaveValue("60.00");

  // Arrives as a whole, like a paste.
  await field.fill("RM 1 250.00 ");
  await field.fill("RM");
  await field.fill("12a");
  await userEvent.keyboard("{Tab}");
  await expect.element(field).toHaveValue("1250.00");
  // The digits of RM95 and R60 report one by one, and the pasted price once as 1250. The "RM" and
  // "12a" that follow leave neither a report nor a change in the field.
  expect(reports()).toEqual([9, 95, 6, 60, 1250]);
});

test("a price in a currency without cents has no decimals, so a mark before three digits parts thousands", async () => {
  const { getByRole } = await render(<Owned value={88_000.4} currency="idr" />, { wrapper: GalleryStage });
  const field = getByRole("textbox", { name: "Price" });
  await expect.element(field).toHaveValue("88000");
  await field.clear();
  // Drops the reports made before the typing.
  reports();
  await userEvent.keyboard("150.000");
  // Also before the field is left: a shortcut may save the form.
  expect(reports().at(-1)).toBe(150_000);
  await userEvent.keyboard("{Tab}");
  await expect.element(field).toHaveValue("150000");
  // Leaving the field changes only the text, from 150.000 to 150000. The number was already
  // reported, so it is not reported again.
  expect(reports()).toEqual([]);
});

test("a field with an error is read out with it", async () => {
  const { getByRole } = await render(<Owned errorMessage="Price cannot be empty" />, {
    wrapper: GalleryStage,
  });
  await expect.element(getByRole("textbox")).toBeInvalid();
  await expect.element(getByRole("textbox")).toHaveAccessibleDescription("Price cannot be empty");
});

test("a number keeps within its limits, by typing, by arrow keys and by buttons", async () => {
  const { getByRole } = await render(<Owned value={9} minValue={0} maxValue={10} />, {
    wrapper: GalleryStage,
  });
  const field = getByRole("textbox");
  // The text stays as typed until the field is left, but the number reported is 0, the lower
  // limit. That is why Decrement is disabled and Increment leads to 1.
  await field.fill("-5");
  await expect.element(field).toHaveValue("-5");
  await expect.element(getByRole("button", { name: "Decrement" })).toBeDisabled();
  await getByRole("button", { name: "Increment" }).click();
  await expect.element(field).toHaveValue("1");
  await expect.element(field).toHaveFocus();
  // The 2 is typed after the 1 and makes 12, which is reported as 10, the upper limit. The arrow
  // up stays at 10 and the arrow down gives 9.
  await userEvent.keyboard("2{ArrowUp}{ArrowDown}");
  await expect.element(field).toHaveValue("9");
  expect(reports()).toEqual([0, 1, 10, 10, 9]);
});

test("a cell starts from its value without an owner, is typed over, and keeps its clicks from the row", async () => {
  // Stands for a table row that reacts to clicks; those in the field and on its buttons must not
  // reach it.
  const row = { onClick: vi.fn() };
  const { getByRole } = await render(
    <div {...row}>
      <TableCellStepperNumberField aria-label="Stock" defaultValue={2} autoFocus onChange={onChange} />
    </div>,
    { wrapper: GalleryStage },
  );
  await expect.element(getByRole("textbox", { name: "Stock" })).toHaveFocus();
  // The focus has selected the 2, so the 7 replaces it and does not make 27. The arrow then gives
  // 8 and the button 9.
  await userEvent.keyboard("7{ArrowUp}");
  await getByRole("textbox").click();
  await getByRole("button", { name: "Increment" }).click();
  await expect.element(getByRole("textbox")).toHaveValue("9");
  expect(reports()).toEqual([7, 8, 9]);

  // Coming back by a click selects the whole number again, so the 5 replaces the 9.
  await userEvent.keyboard("{Tab}");
  await getByRole("textbox").click();
  await userEvent.keyboard("5");
  await expect.element(getByRole("textbox")).toHaveValue("5");
  expect(row.onClick).not.toHaveBeenCalled();
});
