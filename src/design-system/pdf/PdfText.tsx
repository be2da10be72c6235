import { Text } from "@react-pdf/renderer";
import { Children, type ReactNode } from "react";
import { toPrintableText } from "./pdfFonts.ts";
import type { PdfStyle } from "./pdfStyles.ts";

export interface PdfTextProps {
  style?: PdfStyle | PdfStyle[];
  children?: ReactNode;
}

/** Just below "never": a word is split only where it is longer than its line. */
const HYPHENATION_PENALTY = 9999;

/** Every text of a PDF. What no font can show prints as "?". */
export function PdfText({ style, children }: PdfTextProps) {
  return (
    <Text style={style} hyphenationPenalty={HYPHENATION_PENALTY}>
      {Children.map(children, (child) => (typeof child === "string" ? toPrintableText(child) : child))}
    </Text>
  );
}
