/*
 * Runs the colour field in a browser inside Owner, which stores each reported hex as a form would
 * and can also change the value from outside. One test follows typed text from unknown to dropped
 * to readable, the other goes from read mode to picking by keyboard.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { dropUnfinishedFields, stopAtUnfinishedField } from "../fields/unfinishedFields.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { ColorInput, type ColorInputProps } from "./ColorInput.tsx";

/**
 * The value prop is only the starting one. Owner's own value and onChange come after the spread,
 * so they win.
 */
function Owner({ value: first = null, onChange, ...props }: ColorInputProps) {
  const [value, setValue] = useState(first);
  // Storing the hex sends the field its own report back as a new value, which is the case where
  // the typed text must survive.
  function take(hex: string) {
    onChange?.(hex);
    setValue(hex);
  }
  return (
    <>
      <ColorInput label="Main" {...props} value={value} onChange={take} />
      <button type="button" onClick={() => setValue("#0000ff")}>
        Reset
      </button>
    </>
  );
}

test("what is typed stays as it is, and is reported as soon as it is a colour", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(<Owner onChange={onChange} />, { wrapper: GalleryStage });
  const input = getByRole("textbox", { name: "Main" });
  await input.fill("teal");
  expect(onChange).not.toHaveBeenCalled();
  // Unknown text is not marked while it is being typed; the tab below leaves the field and brings
  // the error.
  await expect.element(input).toBeValid();
  await userEvent.tab();
  await expect.element(input).toHaveAccessibleDescription(/not known/);
  // A save would keep the colour from before.
  expect(stopAtUnfinishedField()).toBe(true);
  await expect.element(input).toHaveFocus();
  await expect.element(input).toBeInvalid();
  // The owner never received "teal" and still has null, so dropping the text empties the field.
  dropUnfinishedFields();
  await expect.element(input).toHaveValue("");
  await input.fill("rgb(10 20 30)");
  expect(onChange).toHaveBeenCalledExactlyOnceWith("#0A141E");
  // The owner now holds "#0A141E" (10, 20 and 30 in hexadecimal), but the text stays as typed.
  await expect.element(input).toHaveValue("rgb(10 20 30)");
  await getByRole("button", { name: "Reset" }).click();
  await expect.element(input).toHaveValue("#0000ff");
});

test("a field that is read opens at the first touch, and its colour can be picked by keyboard", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(<Owner readMode value="#8f82e7" onChange={onChange} />, {
    wrapper: GalleryStage,
  });
  const input = getByRole("textbox", { name: "Main" });
  await expect.element(input).toHaveAttribute("readonly");
  await getByRole("button", { name: "Select Color" }).click();
  (await getByRole("slider", { name: "Blue" }).findElement()).focus();
  // One step raises blue from E7 to E8, that is from 231 to 232.
  await userEvent.keyboard("{ArrowRight}");
  expect(onChange).toHaveBeenLastCalledWith("#8F82E8");
  (await getByRole("slider", { name: "Alpha" }).findElement()).focus();
  // Home takes alpha to its minimum. The six digits carry no alpha, so the reported hex stays the
  // same.
  await userEvent.keyboard("{Home}");
  expect(onChange).toHaveBeenLastCalledWith("#8F82E8");
  await userEvent.keyboard("{Escape}");
  await expect.element(input).toHaveValue("#8F82E8");
  // The click on the swatch button has ended read mode for the whole field.
  await expect.element(input).not.toHaveAttribute("readonly");
});
