/*
 * Mounts a small form in a pretended phone shell and follows the class that marks the keyboard,
 * first through focus alone, then through the shell's own events.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { useKeyboardViewportTracking } from "./useKeyboardViewportTracking.ts";

const shell = pretendPhoneShell({ plugins: { Keyboard: {} } });

function Form() {
  useKeyboardViewportTracking();
  return (
    <>
      <input aria-label="name" />
      <textarea aria-label="note" />
      <input aria-label="reminder" type="checkbox" />
    </>
  );
}

test("the page makes room while the phone's keyboard is up, and not for a checkbox", async () => {
  const { getByLabelText, unmount } = await render(<Form />);
  const isUp = () => document.body.classList.contains("keyboard-visible");

  // Only setTimeout is faked, because the hook delays its check after a lost focus with it.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const isUpIn = (label: string) => {
    getByLabelText(label).element().focus();
    // The focus settles before the keyboard counts as gone.
    vi.runAllTimers();
    return isUp();
  };
  // The order matters: from "name" to "note" the class has to survive the change of field, and the
  // last step to the checkbox has to take it away.
  expect(["reminder", "name", "note", "reminder"].map(isUpIn)).toEqual([false, true, true, false]);
  vi.useRealTimers();

  shell.tell("Keyboard", "keyboardWillShow");
  await expect.poll(isUp).toBe(true);
  shell.tell("Keyboard", "keyboardDidHide");
  expect(isUp()).toBe(false);
  const { style } = document.documentElement;
  expect(style.getPropertyValue("--visual-viewport-height")).toBe(`${window.innerHeight}px`);
  await unmount();
});
