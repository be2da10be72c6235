import type { PALETTE_HEX } from "../tokens/PALETTE.ts";

type PaletteColor = keyof typeof PALETTE_HEX;

/**
 * Texts that weak eyes cannot read, by the colour behind them. The palette is given, so these stand; any other pair
 * fails the test of the gallery, and is better avoided than added here.
 */
export const LOW_CONTRAST: Partial<Record<PaletteColor | "darkPage", readonly PaletteColor[]>> = {
  WHITE: ["GRAY", "LIGHT_GRAY", "brandPrimary2", "RED", "GREEN", "YELLOW", "BLUE", "WHATSAPP"],
  BLACK: ["GRAY", "brandPrimary2", "GREEN"],
  darkPage: ["GRAY", "brandPrimary2", "GREEN"],
  OFF_WHITE: ["LIGHT_GRAY"],
  GRAY: ["WHITE"],
  DARK_GRAY: ["LIGHT_GRAY"],
  DARKER_GRAY: ["WHATSAPP"],
  brandPrimary1: ["brandPrimary2"],
  brandPrimary2: ["WHITE"],
  LIGHT_RED: ["RED"],
  RED: ["WHITE"],
  LIGHT_GREEN: ["GREEN"],
  GREEN: ["WHITE", "BLACK"],
  LIGHT_YELLOW: ["YELLOW"],
  YELLOW: ["WHITE"],
  DARK_YELLOW: ["WHITE"],
  LIGHT_PINK: ["PINK"],
};
