import { Icon } from "../icons/Icon.tsx";
import type { ButtonProps } from "./ButtonProps.ts";

/** An icon one step smaller than the button, and the children beside it. */
export function ButtonContent(props: ButtonProps) {
  const { iconName, iconPlacement = "left", $size, isActive, children } = props;
  const icon = iconName && (
    <Icon iconName={iconName} size={$size} downSize variant={isActive ? "solid" : "outline"} />
  );
  return (
    <>
      {iconPlacement === "left" && icon}
      {children}
      {iconPlacement === "right" && icon}
    </>
  );
}
