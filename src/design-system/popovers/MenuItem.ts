import type { ButtonColor } from "../buttons/ButtonProps.ts";
import type { IconName } from "../icons/ICON_REGISTRY.ts";

/** One action of a menu. */
export type MenuItem = {
  id: string;
  label?: string | undefined;
  /** The key of a text, used instead of `label`. */
  i18nLabel?: string | undefined;
  iconName?: IconName | undefined;
  color?: ButtonColor | undefined;
  disabled?: boolean | undefined;
  hidden?: boolean | undefined;
  /** Shows a loader in place of the icon and takes no presses. */
  loading?: boolean | undefined;
  onClick?: (() => void) | undefined;
};
