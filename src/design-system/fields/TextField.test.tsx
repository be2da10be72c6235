/*
 * Tests the fields in a real browser, because focus, computed styles and accessible names are what
 * they promise. Each test renders into GalleryStage, acts with keyboard or pointer, and looks
 * elements up by role, label or text, so a wrong name makes the lookup itself fail. The fields
 * show only the value they are given, so tests that type need a component round them that stores
 * the text.
 */
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { FieldButton } from "./FieldButton.tsx";
import { TextAreaField } from "./TextAreaField.tsx";
import { TextField, type TextFieldProps } from "./TextField.tsx";

// The theme is set on the document root, which outlives a rendered component, so a dark test would
// otherwise colour the ones after it.
afterEach(() => document.documentElement.removeAttribute("data-theme"));

/**
 * Holds the typed text, starting from the `value` it is given. An `onChange` passed in is replaced
 * by its own.
 */
function Typed({ value: first = "", ...props }: TextFieldProps) {
  const [value, setValue] = useState(first);
  return <TextField {...props} value={value} onChange={setValue} />;
}

test("a password is hidden until it is revealed, and typing goes on where it was", async () => {
  const { getByLabelText, getByRole } = await render(<Typed label="Password" type="password" />, {
    wrapper: GalleryStage,
  });
  // A loose match would also find the reveal button, whose label contains the same word.
  const input = getByLabelText("Password", { exact: true });
  await input.click();
  await userEvent.keyboard("sun");
  await expect.element(input).toHaveAttribute("type", "password");
  await getByRole("button", { name: "Show password" }).click();
  // There is no second click into the input: these letters arrive only if the press on the eye
  // left the focus there.
  await userEvent.keyboard("flower");
  await expect.element(input).toHaveAttribute("type", "text");
  await expect.element(input).toHaveValue("sunflower");
  await expect.element(getByRole("button", { name: "Hide password" })).toBeVisible();
});

test("an error marks a valid value and describes it; the ring of the focus goes round the box", async () => {
  const { getByRole } = await render(
    <TextField label="E-mail" type="email" optional value="a@b.my" errorMessage="Taken" />,
    { wrapper: GalleryStage },
  );
  const input = getByRole("textbox", { name: "E-mail (Optional)" });
  // The field turns the type into text, and the address is a valid one, so the invalid state below
  // can come only from the error message.
  await expect.element(input).toHaveAttribute("type", "text");
  await expect.element(input).toBeInvalid();
  await expect.element(input).toHaveAccessibleDescription("Taken");
  await userEvent.keyboard("{Tab}");
  // The row between input and box is a span, so the nearest div is the box itself.
  const box = input.element().closest("div");
  expect(getComputedStyle(input.element()).outlineStyle).toBe("none");
  expect(box && getComputedStyle(box)).toMatchObject({
    borderColor: "rgb(229, 72, 77)",
    outline: "rgb(64, 61, 56) solid 2px",
  });
});

test("a field that is read can be read in the dark, and opened by keyboard and by touch", async () => {
  document.documentElement.dataset.theme = "dark";
  const { getByRole } = await render(
    <>
      <Typed label="Note" readMode value="Likes tea" />
      <Typed label="Allergy" readMode />
    </>,
    { wrapper: GalleryStage },
  );
  const note = getByRole("button", { name: "Note Likes tea" });
  await expect.element(note).toHaveStyle({ color: "rgb(255, 255, 255)" });
  // Nothing is clicked between Enter and the exclamation mark, so it lands in the text only if
  // opening has already moved the focus into the input.
  await userEvent.keyboard("{Tab}{Enter}!");
  await expect.element(getByRole("textbox", { name: "Note" })).toHaveValue("Likes tea!");
  // With no value the button is named by its label alone, and must still be large enough to press.
  await getByRole("button", { name: "Allergy" }).click();
  await userEvent.keyboard("Nuts");
  await expect.element(getByRole("textbox", { name: "Allergy" })).toHaveValue("Nuts");
});

test("a field button is named by its label and its value, and its label leads to it", async () => {
  const onPress = vi.fn();
  const { getByRole, getByText } = await render(
    <FieldButton label="Date" onPress={onPress}>
      12 May
    </FieldButton>,
    { wrapper: GalleryStage },
  );
  await expect.element(getByRole("button", { name: "Date 12 May" })).toHaveStyle({ height: "52px" });
  await getByText("Date", { exact: true }).click();
  await userEvent.keyboard("{Enter}");
  // The click on the label and the Enter key together give one call, not one each.
  expect(onPress).toHaveBeenCalledOnce();
});

test("a text area in read mode opens by key and by touch for good; an error marks it", async () => {
  function Notes() {
    const [value, setValue] = useState("Likes tea");
    return (
      <TextAreaField label="Notes" readMode value={value} onChange={setValue} errorMessage="Too short" />
    );
  }
  const { getByRole } = await render(<Notes />, { wrapper: GalleryStage });
  await expect.element(getByRole("button", { name: "Notes Likes tea" })).toBeVisible();
  await userEvent.keyboard("{Tab}{Enter}");
  const area = getByRole("textbox", { name: "Notes" });
  await expect.element(area).toBeInvalid();
  await expect.element(area).toHaveAccessibleDescription("Too short");
  // Control and End put the caret behind the text wherever focusing had left it. Enter is now a
  // line break and no longer a press. After Tab has left the field it is still found as a textbox,
  // so it does not fall back to read mode.
  await userEvent.keyboard("{Control>}{End}{/Control}{Enter}No nuts{Tab}");
  await expect.element(area).toHaveValue("Likes tea\nNo nuts");
});

// An enabled area keeps the click to itself. The disabled cases expect exactly one, so a click
// that is passed on twice would fail as well as one that is lost.
test.each([
  { isDisabled: false, readMode: false, clicks: 0 },
  { isDisabled: true, readMode: false, clicks: 1 },
  { isDisabled: true, readMode: true, clicks: 1 },
])("only a disabled text area lets a click through to its row: %j", async ({ clicks, ...props }) => {
  const onClick = vi.fn();
  const { getByText } = await render(
    <div role="option" tabIndex={0} aria-selected onClick={onClick} onKeyDown={vi.fn()}>
      <TextAreaField label="Notes" value="Likes tea" {...props} />
    </div>,
    { wrapper: GalleryStage },
  );
  // Without `force` the click would wait for the disabled control to become enabled.
  await getByText("Likes tea").click({ force: true });
  expect(onClick).toHaveBeenCalledTimes(clicks);
});
