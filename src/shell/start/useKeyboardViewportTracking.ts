// Tells the style sheets how much of the window the on-screen keyboard leaves.
import { useEffect, useInsertionEffect } from "react";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { listenToShell } from "../../core/device/shellPlugins.ts";

/**
 * Two sources feed the same measures and class. The visual viewport gives the sizes wherever it
 * exists; in the phone shell the class follows the keyboard's events and the focus instead. Both
 * effects run once per mount and hand back their own clean-up.
 */
export function useKeyboardViewportTracking(): void {
  // Measures that come after the first page would lay it out a second time.
  useInsertionEffect(trackViewport, []);
  useEffect(() => (isNativeRuntime() ? trackShellKeyboard() : undefined), []);
}

/** Milliseconds that the focus has to reach the next field before the keyboard counts as gone. */
const FOCUS_SETTLES = 50;

const setMeasure = (name: "keyboard-height" | "visual-viewport-height", px: number) =>
  document.documentElement.style.setProperty(`--${name}`, `${px}px`);

const markKeyboard = (isVisible: boolean) => document.body.classList.toggle("keyboard-visible", isVisible);

function trackViewport() {
  const viewport = window.visualViewport;
  if (!viewport) return;
  const update = () => {
    // In a window 800 high, a viewport of 500 at offset 0 leaves 300 covered. At offset 40 it is
    // 260, as the part above the viewport is not under the keyboard.
    const covered = window.innerHeight - (viewport.height + viewport.offsetTop);
    // A remainder of 0.4 rounds to 0 and a negative one is raised to 0, so neither marks a
    // keyboard.
    const keyboardHeight = Math.max(0, Math.round(covered));
    setMeasure("keyboard-height", keyboardHeight);
    setMeasure("visual-viewport-height", viewport.height);
    // The phone shell tells by itself, and earlier.
    if (!isNativeRuntime()) markKeyboard(keyboardHeight > 0);
  };
  // The viewport sends no event for the size it already has, so the first measures are taken here.
  update();
  viewport.addEventListener("resize", update);
  viewport.addEventListener("scroll", update);
  return () => {
    viewport.removeEventListener("resize", update);
    viewport.removeEventListener("scroll", update);
  };
}

function trackShellKeyboard() {
  const updateHeight = () => {
    const height = window.visualViewport?.height ?? window.innerHeight;
    // A height of 0 is not written; the last measure stays.
    if (height > 0) setMeasure("visual-viewport-height", Math.round(height));
  };
  const show = () => markKeyboard(true);
  const hide = () => {
    setMeasure("keyboard-height", 0);
    markKeyboard(false);
  };
  const stopListening = Object.entries({
    keyboardWillShow() {
      show();
      // The keyboard is only about to move here, so the measure waits for the next frame. The
      // "Did" events measure at once.
      requestAnimationFrame(updateHeight);
    },
    keyboardWillHide() {
      hide();
      requestAnimationFrame(updateHeight);
    },
    keyboardDidShow() {
      show();
      updateHeight();
      const { activeElement, body } = document;
      // The body is the active element when no field has the focus, and "nearest" leaves a field
      // alone that is already in view.
      if (activeElement !== body) activeElement?.scrollIntoView({ behavior: "smooth", block: "nearest" });
    },
    keyboardDidHide() {
      hide();
      updateHeight();
    },
  }).map(([event, handler]) => listenToShell("Keyboard", event, handler));

  const handleFocusIn = ({ target }: FocusEvent) => isEditable(target) && show();
  const handleFocusOut = ({ target }: FocusEvent) => {
    // While the focus leaves, the next field does not have it yet. Read after the wait, a text
    // field keeps the class and a checkbox removes it.
    if (isEditable(target)) setTimeout(() => markKeyboard(isEditable(document.activeElement)), FOCUS_SETTLES);
  };
  document.addEventListener("focusin", handleFocusIn, true);
  document.addEventListener("focusout", handleFocusOut, true);
  return () => {
    for (const stop of stopListening) stop();
    document.removeEventListener("focusin", handleFocusIn, true);
    document.removeEventListener("focusout", handleFocusOut, true);
  };
}

const INPUTS_WITHOUT_KEYBOARD = ["checkbox", "radio", "button", "submit", "reset", "file", "range", "color"];

function isEditable(element: EventTarget | null): boolean {
  // The type property reads "text" when the attribute is absent or unknown, so such an input
  // counts as editable.
  if (element instanceof HTMLInputElement) return !INPUTS_WITHOUT_KEYBOARD.includes(element.type);
  return (
    element instanceof HTMLTextAreaElement || (element instanceof HTMLElement && element.isContentEditable)
  );
}
