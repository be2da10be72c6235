/**
 * Names the steps of the spacing scale and gives each its pixels. The number is a percentage of
 * 8px up to S_300 (24px), but not throughout: S_350 is 28px and S_400 is 36px.
 */
export const SPACING = {
  S_0: "S_0",
  S_25: "S_25",
  S_50: "S_50",
  S_75: "S_75",
  S_100: "S_100",
  S_150: "S_150",
  S_200: "S_200",
  S_250: "S_250",
  S_300: "S_300",
  S_350: "S_350",
  S_400: "S_400",
  S_500: "S_500",
  S_600: "S_600",
  S_800: "S_800",
  S_1000: "S_1000",
} as const;

export type SPACING = (typeof SPACING)[keyof typeof SPACING];

export const SPACING_PX = {
  S_0: "0px",
  S_25: "2px",
  S_50: "4px",
  S_75: "6px",
  S_100: "8px",
  S_150: "12px",
  S_200: "16px",
  S_250: "20px",
  S_300: "24px",
  S_350: "28px",
  S_400: "36px",
  S_500: "40px",
  S_600: "48px",
  S_800: "64px",
  S_1000: "80px",
} as const satisfies Record<SPACING, string>;
