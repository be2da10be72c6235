import { Text } from "@react-pdf/renderer";
import { Children, type ReactNode } from "react";
import { chooseFamilies, toPrintableText } from "./pdfFonts.ts";
import type { PdfStyle } from "./pdfStyles.ts";

export interface PdfTextProps {
  style?: PdfStyle | PdfStyle[];
  children?: ReactNode;
}

const LONGEST_WHOLE_WORD = 18;
const THAI_WORDS = new Intl.Segmenter("th", { granularity: "word" });

/** Every text of a PDF. What no font can show prints as "?". */
export function PdfText({ style, children }: PdfTextProps) {
  const parts = Children.toArray(children).map((child) =>
    typeof child === "string" ? toPrintableText(child) : child,
  );
  const fontFamily = chooseFamilies(parts.filter((part) => typeof part === "string").join(""));
  return (
    <Text style={[style ?? {}, { fontFamily }].flat()} hyphenationCallback={findBreaks}>
      {parts}
    </Text>
  );
}

/** The renderer would hyphenate every name as English, and finds no break in Thai or in a long address. */
function findBreaks(word: string, findOwnBreaks: (word: string) => string[]) {
  if (/[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}]/u.test(word)) return findOwnBreaks(word);
  const words = /\p{sc=Thai}/u.test(word)
    ? Array.from(THAI_WORDS.segment(word), ({ segment }) => segment)
    : [word];
  return words
    .flatMap((one) => (one.length > LONGEST_WHOLE_WORD ? (one.match(/\P{M}\p{M}*|\p{M}+/gu) ?? []) : one))
    .map((string) => ({ string, hyphen: null }));
}
