import { Font } from "@react-pdf/renderer";
import { PDF_FONT_FAMILIES, PDF_FONTS } from "./PDF_FONTS.ts";

/** Once is enough. Nothing is fetched before a document is made. */
export function registerPdfFonts(): void {
  const registered = Font.getRegisteredFontFamilies();
  for (const { family, weight, file } of PDF_FONTS.filter((font) => !registered.includes(font.family))) {
    Font.register({ family, fontWeight: weight, src: `${location.origin}/fonts/${file}` });
  }
}

/** The regular faces, which tell what can be printed. A face that failed is fetched again by the next call. */
export async function loadPdfFonts(): Promise<void> {
  registerPdfFonts();
  await Promise.all(PDF_FONT_FAMILIES.map((fontFamily) => Font.load({ fontFamily })));
}

/** For a character that no face has, the renderer would print some other one. */
export const toPrintableText = (text: string): string =>
  text
    .replace(/\t/g, " ")
    .replace(/(?!\n)[\p{Cc}\p{Default_Ignorable_Code_Point}]/gu, "")
    .replace(/[^\n -~]/gu, (character) => (isInSomeFace(character) ? character : "?"))
    // Thai "am" is drawn as two glyphs, and the renderer would lose the line's last character for the extra one.
    .replaceAll("\u0e33", "\u0e4d\u0e32");

const isInSomeFace = (character: string) =>
  PDF_FONT_FAMILIES.some((fontFamily) =>
    Font.getFont({ fontFamily }).data?.hasGlyphForCodePoint(character.codePointAt(0) ?? 0),
  );
