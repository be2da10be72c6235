import type { CSSProperties, ReactNode, Ref } from "react";
import type { Key } from "react-aria-components/ListBox";
import type { FieldLooks } from "../fields/Field.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import type { SelectItem } from "./SelectItem.ts";
import type { SelectTriggerProps } from "./SelectTrigger.tsx";

export type SelectProps<Item extends SelectItem = SelectItem> = FieldLooks & {
  items: readonly Item[];
  /** Given without a value, nothing is chosen. */
  selectedKey?: Key | null | undefined;
  defaultSelectedKey?: Key | undefined;
  onSelectionChange?: ((value: Item["value"]) => void) | undefined;
  isOpen?: boolean | undefined;
  defaultOpen?: boolean | undefined;
  onOpenChange?: ((isOpen: boolean) => void) | undefined;

  placeholder?: string | undefined;
  iconName?: IconName | undefined;
  /** Filters the options by what is typed above them. */
  searchable?: boolean | undefined;
  /** For a select that makes an option of what is typed. */
  onSearchChange?: ((text: string) => void) | undefined;
  /** Shows the descriptions of the options. */
  hasDescription?: boolean | undefined;
  noResultsMessage?: string | undefined;
  /** Draws every option in place of its icon and its label. */
  renderItem?: ((item: Item) => ReactNode) | undefined;
  /** Drawn in place of the field that opens the list. */
  trigger?: ((props: SelectTriggerProps) => ReactNode) | undefined;
  /** In px. Without it the list is as wide as its trigger and its texts, and 118 px or `popoverMinWidth` at least. */
  popoverWidth?: number | undefined;
  popoverMinWidth?: number | undefined;
  popoverPlacement?: "bottom start" | "top" | undefined;

  id?: string | undefined;
  "aria-label"?: string | undefined;
  "aria-labelledby"?: string | undefined;
  /** Puts the choice into the form around it, and lets the browser fill it in. */
  name?: string | undefined;
  autoComplete?: string | undefined;
  isRequired?: boolean | undefined;
  isInvalid?: boolean | undefined;
  isDisabled?: boolean | undefined;
  validationBehavior?: "aria" | "native" | undefined;
  autoFocus?: boolean | undefined;
  onFocus?: (() => void) | undefined;
  onBlur?: (() => void) | undefined;
  /** The element that opens the list. */
  inputRef?: Ref<HTMLButtonElement> | undefined;
  style?: CSSProperties | undefined;
};
