/**
 * Names the corner radii and gives each its pixels; satisfies stops the build when a name lacks a
 * size.
 */
export const RADIUS = {
  MAX: "max",
  LARGE: "large",
  MEDIUM: "default",
  SMALL: "small",
  XSMALL: "xsmall",
  XXSMALL: "xxsmall",
} as const;

export type RADIUS = (typeof RADIUS)[keyof typeof RADIUS];

export const RADIUS_PX = {
  max: "199px",
  large: "32px",
  default: "16px",
  small: "12px",
  xsmall: "8px",
  xxsmall: "4px",
} as const satisfies Record<RADIUS, string>;
