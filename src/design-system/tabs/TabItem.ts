import type { CSSProperties } from "react";
import type { ButtonColor } from "../buttons/ButtonProps.ts";
import type { IconName } from "../icons/ICON_REGISTRY.ts";

export interface TabItem<Id extends string = string> {
  id: Id;
  label?: string;
  /** A text key, which goes before `label`. */
  i18nLabel?: string;
  iconKey?: IconName;
  /** The key of the text that names a pill with nothing but an icon. */
  i18nName?: string;
}

/** What all tab bars take. */
export interface TabBarProps<Id extends string = string> {
  items: readonly TabItem<Id>[];
  /** The id of the pressed tab. */
  selectedItem?: Id | undefined;
  onItemSelected: (id: Id) => void;
  size?: "small" | "medium" | undefined;
  color?: ButtonColor | undefined;
  fullWidth?: boolean | undefined;
  /** Of the whole bar, or of the button that opens the list. */
  triggerStyle?: CSSProperties | undefined;
  "aria-label"?: string | undefined;
}
