import type { ReactNode } from "react";

/** Rows of options under a title. Every key and value is unique among its like. */
export interface OptionGroup<Key extends string = string> {
  groupKey: string;
  groupLabel?: string;
  /** A text key, which goes before `groupLabel`. */
  groupI18nLabel?: string;
  defaultCollapsed?: boolean;
  items: readonly OptionRow<Key>[];
}

export interface OptionRow<Key extends string = string> {
  /** Unique across all groups. */
  key: Key;
  label?: string;
  /** A text key, which goes before `label`. */
  i18nLabel?: string;
  /** Shown in place of the label, which still names the options. */
  renderLabel?: ReactNode;
  options: readonly RowOption[];
  relationships?: readonly OptionRule[];
}

interface RowOption {
  value: string;
  label?: string;
  /** A text key, which goes before `label`. */
  i18nLabel?: string;
  isDisabled?: boolean;
}

/** What else is ticked and unticked together with an option. */
export interface OptionRule {
  when: string;
  implies?: readonly string[];
  excludes?: readonly string[];
}
