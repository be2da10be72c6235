import { Font } from "@react-pdf/renderer";
import { PDF_FONT_FAMILIES, PDF_LARGE_FAMILY } from "./PDF_FONTS.ts";

/** In parts of the font size. */
const widths = new Map<string, number>();

/** How many lines a text takes in a cell, or one more. Widths are in points; the fonts have to be at hand. */
export function countPdfLines(text: string, width: number, fontSize: number): number {
  let lines = 1;
  let used = 0;
  for (const word of text.split(/(?<=[\s\p{sc=Han}])/u)) {
    const needed = [...word].reduce((sum, character) => sum + measure(character) * fontSize, 0);
    if (used + needed > width && used > 0) {
      lines += 1;
      used = 0;
    }
    // What is wider than the cell is broken where it ends.
    lines += Math.floor(needed / width);
    used += needed % width;
  }
  return lines;
}

function measure(character: string): number {
  const known = widths.get(character);
  if (known !== undefined) return known;
  const codePoint = character.codePointAt(0) ?? 0;
  const face = [...PDF_FONT_FAMILIES, PDF_LARGE_FAMILY]
    .map((fontFamily) => Font.getFont({ fontFamily }).data)
    .find((data) => data?.hasGlyphForCodePoint(codePoint));
  if (!face) return 1;
  const width = face.glyphForCodePoint(codePoint).advanceWidth / face.unitsPerEm;
  widths.set(character, width);
  return width;
}
