// The style sheets of PDF documents, in points. A document takes all its styles from the sheet of its page size.
import type { Styles } from "@react-pdf/renderer";
import { PALETTE_HEX } from "../tokens/PALETTE.ts";
import { PDF_FONT_FAMILIES as fontFamily } from "./PDF_FONTS.ts";

export type PdfStyle = Styles[string];
/**
 * What all four sheets share. The page entry is not in it, as its key differs with the size.
 */
export type PdfTextStyles = ReturnType<typeof createSheet>;

/**
 * `satisfies` checks the entries but keeps their own keys in the type, which an annotation as
 * `Styles` would lose.
 */
export const PDF_BASE_STYLES = {
  page: { flexDirection: "column", backgroundColor: PALETTE_HEX.WHITE, fontFamily },
  section: { margin: 20, padding: 10 },
  table: {},
  h1: { fontSize: 24, fontWeight: 600 },
  h2: { fontSize: 20, fontWeight: 500 },
  h3: { fontSize: 18, fontWeight: 400 },
  h4: { fontSize: 16, fontWeight: 400 },
  p: { fontSize: 12, fontWeight: 400 },
  small: { fontSize: 10, fontWeight: 400 },
  pNormal: { fontSize: 12, fontFamily, padding: 8 },
} satisfies Styles;

export const PDF_STYLES_A4 = {
  A4Page: { padding: 30 },
  ...createSheet({ p: 10, h0: 16, h1: 12, empty: 120 }),
};
/**
 * The first number is the padding at top and bottom, the second at the sides.
 */
export const PDF_STYLES_A5 = {
  A5Page: { padding: "15 10" },
  ...createSheet({ p: 9, h0: 13, h1: 11, empty: 60 }),
};
export const PDF_STYLES_80MM = {
  Page80mm: { padding: "25 15" },
  ...createSheet({ p: 9, h0: 15, h1: 11, empty: 60 }),
};
export const PDF_STYLES_55MM = {
  Page55mm: { padding: "20 10" },
  ...createSheet({ p: 7, h0: 13, h1: 9, empty: 60 }),
};

/**
 * Has to stay a function declaration: the sheets above call it while the module loads, before a
 * `const` here would have a value.
 */
function createSheet({ p, h0, h1, empty }: Record<"p" | "h0" | "h1" | "empty", number>) {
  // The line height is a multiple of the font size: 10 points of text take lines of 14.
  const body = (fontWeight: number) => ({ fontFamily, fontSize: p, fontWeight, lineHeight: 1.4 });
  const heading = (fontSize: number, fontWeight: number) => ({
    fontFamily,
    fontSize,
    fontWeight,
    lineHeight: 1.3,
  });
  // `thBold` sets no line height, unlike `pBold`, which otherwise equals it.
  return {
    p: body(400),
    pBold: body(600),
    pExtraBold: body(800),
    thBold: { fontFamily, fontSize: p, fontWeight: 600 },
    h0: heading(h0, 400),
    h0Bold: heading(h0, 600),
    h0ExtraBold: heading(h0, 800),
    h1: heading(h1, 400),
    h1Bold: heading(h1, 600),
    h1ExtraBold: heading(h1, 800),
    emptyPadding: { height: empty },
  };
}
