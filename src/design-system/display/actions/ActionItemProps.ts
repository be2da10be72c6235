import type { IconName } from "../../icons/ICON_REGISTRY.ts";

export interface ActionItemBaseProps {
  iconName?: IconName;
  title: string;
  onClick?: () => void;
  isDisabled?: boolean;
  /** The kind of thing, such as "new", which stands in a badge. */
  type?: string;
  /** How that kind is called. */
  getBadgeText?: (type: string) => string | undefined;
}

export const readType = ({ type, getBadgeText }: ActionItemBaseProps): string =>
  type ? getBadgeText?.(type) || type : "";
