// A field whose text is no value yet has nothing to tell its form, which would save the value from before.

import { type RefObject, useEffect } from "react";
import { flushSync } from "react-dom";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

/** Stands on such a field. */
export const UNFINISHED = { "data-unfinished": "" };

const DROP_UNFINISHED = "dropunfinished";

/** `showValue` lets such a field show its form's value again. */
export function useUnfinishedDrop(ref: RefObject<HTMLElement | null>, showValue: () => void): void {
  const drop = useStableCallback(showValue);
  useEffect(() => {
    const field = ref.current;
    field?.addEventListener(DROP_UNFINISHED, drop);
    return () => field?.removeEventListener(DROP_UNFINISHED, drop);
  }, [ref, drop]);
}

/** To be asked before a save. Shows the error of the first such field, and puts the focus there. */
export function stopAtUnfinishedField(): boolean {
  if (findUnfinishedFields().length === 0) return false;
  // Errors show once the field has been left, which the Enter key does not do. Some texts become a value by it.
  flushSync(() => document.activeElement instanceof HTMLElement && document.activeElement.blur());
  const [field] = findUnfinishedFields();
  field?.querySelector<HTMLElement>("input, [contenteditable]")?.focus();
  return field !== undefined;
}

/** For a form that takes back what was typed: its values do not change there, so the fields would not notice. */
export function dropUnfinishedFields(): void {
  for (const field of findUnfinishedFields()) field.dispatchEvent(new Event(DROP_UNFINISHED));
}

const findUnfinishedFields = () =>
  [...document.querySelectorAll("[data-unfinished]")].filter(
    // What lies behind a dialog is another form.
    (field) => !field.closest("[inert], [aria-hidden=true]"),
  );
