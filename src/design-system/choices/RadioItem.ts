import type { ReactNode } from "react";

/** One option of a radio group. */
export interface RadioItem {
  value: string;
  label?: string;
  /** A text key, which goes before `label`. */
  i18nLabel?: string;
  /** Drawn in place of the text, which then names the option to a screen reader. */
  render?: ReactNode;
  /** For cards. */
  isDisabled?: boolean;
}
