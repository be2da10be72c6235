import { Icon } from "../icons/Icon.tsx";
import type { ButtonProps } from "./ButtonProps.ts";

/**
 * An icon one step smaller than the button, and the children beside it. A text has an element of its own: the browser's
 * translation takes the place of a bare one, and no change would be seen again.
 */
export function ButtonContent(props: ButtonProps) {
  const { iconName, iconPlacement = "left", $size, isActive, children } = props;
  const icon = iconName && (
    <Icon iconName={iconName} size={$size} downSize variant={isActive ? "solid" : "outline"} />
  );
  return (
    <>
      {iconPlacement === "left" && icon}
      {typeof children === "string" ? <span>{children}</span> : children}
      {iconPlacement === "right" && icon}
    </>
  );
}
