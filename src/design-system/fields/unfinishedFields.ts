// A field whose text is no value yet has nothing to tell its form, which would save the value from before.

/** Stands on such a field. */
export const UNFINISHED = { "data-unfinished": "" };

/** The event by which such a field is told to show its form's value again. */
export const DROP_UNFINISHED = "dropunfinished";

/** To be asked before a save. Shows the error of the first such field, and puts the focus there. */
export function stopAtUnfinishedField(): boolean {
  const [field] = findUnfinishedFields();
  if (!field) return false;
  // Errors show once the field has been left, which the Enter key does not do.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  field.querySelector<HTMLElement>("input, [contenteditable]")?.focus();
  return true;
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
