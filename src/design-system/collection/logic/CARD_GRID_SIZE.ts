/** How much of a record its card shows, and so how many cards stand in a row. */
export const CARD_GRID_SIZE = {
  COMPACT: "compact",
  DEFAULT: "default",
  COMFORTABLE: "comfortable",
} as const;
export type CARD_GRID_SIZE = (typeof CARD_GRID_SIZE)[keyof typeof CARD_GRID_SIZE];
