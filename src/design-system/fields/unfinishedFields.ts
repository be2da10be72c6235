// A field whose text is no value yet has nothing to tell its form, which would save the value from before.

/** Stands on such a field. */
export const UNFINISHED = { "data-unfinished": "" };

/** To be asked before a save. Shows the error of the first such field, and puts the focus there. */
export function stopAtUnfinishedField(): boolean {
  const field = [...document.querySelectorAll("[data-unfinished]")].find(
    // What lies behind a dialog is another form.
    (candidate) => !candidate.closest("[inert], [aria-hidden=true]"),
  );
  if (!field) return false;
  // Errors show once the field has been left, which the Enter key does not do.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  field.querySelector<HTMLElement>("[tabindex='0']")?.focus();
  return true;
}
