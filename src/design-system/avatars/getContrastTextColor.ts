import { PALETTE_HEX } from "../tokens/PALETTE.ts";
import { tokenVar } from "../tokens/tokenVar.ts";

/** The colour of a text on a ground that is given as "#abc" or "#aabbcc". */
export function getContrastTextColor(ground: string): string {
  const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(ground)?.[1];
  if (digits === undefined) return tokenVar("color.text.default");
  return measureLuminance(digits) > 0.5 ? PALETTE_HEX.BLACK : PALETTE_HEX.WHITE;
}

/** From 0, which is black, to 1; the eye sees most of it in the green. */
export function measureLuminance(digits: string): number {
  const width = digits.length / 3;
  const [red = 0, green = 0, blue = 0] = [0, 1, 2].map((place) => {
    const channel = digits.slice(place * width, (place + 1) * width);
    return toLight(Number.parseInt(width === 1 ? channel + channel : channel, 16) / 255);
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

const toLight = (share: number) => (share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4);
