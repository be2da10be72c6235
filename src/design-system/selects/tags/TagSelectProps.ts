import type { Ref } from "react";
import type { Key } from "react-aria-components/ListBox";
import type { BadgePreset } from "../../badges/BADGE_PRESETS.ts";
import type { FieldLooks } from "../../fields/Field.tsx";
import type { SelectItem } from "../SelectItem.ts";

export type TagOption = SelectItem & {
  /** Of its tag. */
  color?: BadgePreset | undefined;
};

export type TagSelectProps<Option extends TagOption = TagOption> = FieldLooks & {
  options: readonly Option[];
  selectedItems: readonly Key[];
  /** Called with all chosen options. */
  onChange?: ((options: Option[]) => void) | undefined;
  onBlur?: (() => void) | undefined;
  selectionMode?: "single" | "multiple" | undefined;
  /** The option that stands for all of them. */
  allValue?: Key | undefined;
  /** No save follows, so a text that was not chosen goes with the list. */
  isFilter?: boolean | undefined;
  /** Shown while nothing is chosen. */
  placeholder?: string | undefined;
  noResultsMessage?: string | undefined;
  hasDescription?: boolean | undefined;
  /** In px; the list is as wide as the box otherwise. */
  popoverWidth?: number | undefined;
  isOpen?: boolean | undefined;
  setIsOpen?: ((isOpen: boolean) => void) | undefined;
  disabled?: boolean | undefined;
  isInvalid?: boolean | undefined;
  "aria-label"?: string | undefined;
  inputRef?: Ref<HTMLInputElement> | undefined;
};
