import { Font } from "@react-pdf/renderer";
import { PDF_FONT_FAMILIES, PDF_FONTS, PDF_LARGE_FAMILY } from "./PDF_FONTS.ts";

const ALL_FAMILIES = [...PDF_FONT_FAMILIES, PDF_LARGE_FAMILY];

/** Set by a text with a character that only the large family may have, while that is not at hand. */
let isLargeFamilyMissed = false;

/** Once is enough. Nothing is fetched before a document is made. */
export function registerPdfFonts(): void {
  const registered = Font.getRegisteredFontFamilies();
  for (const { family, weight, file } of PDF_FONTS.filter((font) => !registered.includes(font.family))) {
    Font.register({ family, fontWeight: weight, src: `${location.origin}/fonts/${file}` });
  }
}

/**
 * Calls `draw` with the regular faces at hand, which tell what can be printed. Only drawing shows whether a text needs
 * the large family, so it is called a second time once that has been fetched. A face that failed is fetched again.
 */
export async function drawWithFonts<Drawn>(draw: () => Drawn): Promise<Drawn> {
  registerPdfFonts();
  await Promise.all(PDF_FONT_FAMILIES.map((fontFamily) => Font.load({ fontFamily })));
  isLargeFamilyMissed = false;
  const drawn = draw();
  if (!isLargeFamilyMissed) return drawn;
  await Font.load({ fontFamily: PDF_LARGE_FAMILY });
  return draw();
}

/** The renderer fetches every family that a style names, in the style's weight. */
export const chooseFamilies = (text: string): string[] =>
  [...text].every((character) => character <= "~" || isInSomeFace(character, PDF_FONT_FAMILIES))
    ? PDF_FONT_FAMILIES
    : ALL_FAMILIES;

/** For a character that no face has, the renderer would print some other one. */
export const toPrintableText = (text: string): string =>
  text
    .replace(/\t/g, " ")
    .replace(/(?!\n)[\p{Cc}\p{Default_Ignorable_Code_Point}]/gu, "")
    .replace(/[^\n -~]/gu, (character) => (isInSomeFace(character, ALL_FAMILIES) ? character : "?"))
    // Thai "am" is drawn as two glyphs, and the renderer would lose the line's last character for the extra one.
    .replaceAll("\u0e33", "\u0e4d\u0e32");

const isInSomeFace = (character: string, families: string[]) =>
  families.some((fontFamily) => {
    const face = Font.getFont({ fontFamily }).data;
    if (!face) isLargeFamilyMissed = true;
    return face?.hasGlyphForCodePoint(character.codePointAt(0) ?? 0);
  });
