/** Puts the focus into the first part of a date. */
export const focusFirstSegment = (field: HTMLElement | null) =>
  field?.querySelector<HTMLElement>("[tabindex]")?.focus();
