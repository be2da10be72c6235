/*
 * Maps an icon size, on request taken one step down, to its class in the CSS module.
 */
import sizes from "./iconSize.module.css";

export type IconSize = "xxsmall" | "xsmall" | "small" | "medium" | "large";

/**
 * The smallest size maps to itself, so a step down never leaves the scale.
 */
const ONE_STEP_SMALLER: Record<IconSize, IconSize> = {
  large: "medium",
  medium: "small",
  small: "xsmall",
  xsmall: "xxsmall",
  xxsmall: "xxsmall",
};

export function sizeClass(size: IconSize = "medium", downSize = false): string | undefined {
  return sizes[downSize ? ONE_STEP_SMALLER[size] : size];
}
