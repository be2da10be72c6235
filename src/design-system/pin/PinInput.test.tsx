/*
 * Checks how `PinInput` spreads typed, pasted and filled-in text over six boxes. `openPin` renders
 * it and returns helpers; each test then acts on the focused box and compares the last reported
 * code.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { PinInput, type PinInputProps } from "./PinInput.tsx";

async function openPin(props: Partial<PinInputProps> = {}) {
  const onChange = vi.fn();
  const { getByRole } = await render(<PinInput length={6} onChange={onChange} {...props} />, {
    wrapper: GalleryStage,
  });
  const box = (place: number) => getByRole("textbox", { name: `Character ${place} of 6` });
  // The keyboard and `paste` both act on the focused element, so the tests must wait for the first
  // box to have it.
  await expect.element(box(1)).toHaveFocus();
  const paste = (text: string) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData("text", text);
    document.activeElement?.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true }));
  };
  return { box, paste, reported: () => onChange.mock.lastCall?.[0] };
}

test("typing goes from box to box, and back over what is wrong", async () => {
  const { box, reported } = await openPin();
  // Backspace in the empty first box has nowhere to go, and "a" is refused without moving on.
  await userEvent.keyboard("{Backspace}12a3");
  expect(reported()).toBe("123");
  await expect.element(box(4)).toHaveFocus();
  // From empty box 4 the first Backspace only moves to box 3, the second empties it, the third
  // moves to box 2, where "2" replaces the selected "2".
  await userEvent.keyboard("{Backspace}{Backspace}{Backspace}2");
  expect(reported()).toBe("12");
  await box(1).click();
  await userEvent.keyboard("19");
  expect(reported()).toBe("19");
  await expect.element(box(3)).toHaveFocus();
});

test("a code that arrives whole fills the boxes, from the clipboard as from the phone's messages", async () => {
  const { box, paste, reported } = await openPin();
  await box(3).click();
  paste("12 34");
  expect(reported()).toBeUndefined();
  // Trimmed and put in from box 3, only "1234" fits; the rest is cut off.
  paste(" 123456 ");
  expect(reported()).toBe("1234");
  await expect.element(box(6)).toHaveFocus();
  await box(1).fill("987654");
  expect(reported()).toBe("987654");
  await expect.element(box(6)).toHaveValue("4");
});

test("a code of letters and digits keeps its letters as they are typed", async () => {
  const { paste, reported } = await openPin({ hasLetters: true });
  await userEvent.keyboard("aB-1");
  expect(reported()).toBe("aB1");
  paste("X9z");
  expect(reported()).toBe("aB1X9z");
});
