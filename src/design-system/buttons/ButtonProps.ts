import type { CSSProperties, ReactNode, RefObject } from "react";
import type { AriaButtonProps } from "react-aria/useButton";
import type { IconName } from "../icons/ICON_REGISTRY.ts";

export type ButtonSize = "small" | "medium" | "large";

export type ButtonColor =
  "neutral" | "brand" | "danger" | "success" | "warning" | "default" | "subtle" | "subtlest";

/** What every button takes; names with "$" choose its looks. */
export type ButtonProps = Omit<AriaButtonProps, "elementType" | "href" | "target" | "rel"> & {
  iconName?: IconName | undefined;
  iconPlacement?: "left" | "right";
  $size?: ButtonSize;
  $color?: ButtonColor;
  /** Grows to fill its row. */
  $expand?: boolean;
  /** A busy button shows a loader, ignores presses and keeps its focus. */
  $isLoading?: boolean;
  /** Fills the icon. */
  isActive?: boolean;
  /** The text of the tooltip, and the name of a button that has nothing but an icon. */
  buttonName?: string | undefined;
  buttonRef?: RefObject<HTMLButtonElement | null>;
  className?: string | undefined;
  style?: CSSProperties | undefined;
  children?: ReactNode;
};

/** Whether a button shows more than its icon. */
export const hasLabel = ({ children }: ButtonProps) =>
  children !== undefined && children !== null && children !== false && children !== "";
