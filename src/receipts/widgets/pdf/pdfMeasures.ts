// What tells the four sizes apart, in points.
import {
  PDF_STYLES_55MM,
  PDF_STYLES_80MM,
  PDF_STYLES_A4,
  PDF_STYLES_A5,
  type PdfStyle,
} from "../../../design-system/pdf/pdfStyles.ts";
import { PALETTE_HEX } from "../../../design-system/tokens/PALETTE.ts";

/**
 * The sheets' line between the taxes and the grand total.
 */
export const SOLID_RULE = `1 solid ${PALETTE_HEX.LIGHT_GRAY}`;
/**
 * The rolls' counterpart, around both bands of their totals.
 */
export const DASHED_RULE = `1 dashed ${PALETTE_HEX.LIGHT_GRAY}`;
export const SPREAD: PdfStyle = { flexDirection: "row", justifyContent: "space-between" };

/**
 * Weights are fractions of `tableWidth`, one for each of six columns, and add up to 1: on A5 0.05
 * + 0.44 + 0.15 + 0.15 + 0.06 + 0.15. `widenColumns` takes whatever exceeds 1 from the column of
 * names, so changed weights must keep that sum. On A4 the second column starts at 0.44 × 535 =
 * 235.4 points.
 */
export const SHEET_MEASURES = {
  A4: {
    page: { size: "A4", style: PDF_STYLES_A4.A4Page },
    styles: PDF_STYLES_A4,
    /** The title stands in the header, and the void mark under the date. */
    isCompact: false,
    belowHeader: 15,
    nameColumn: { maxWidth: "40%" },
    aboveAddress: 10,
    logo: { width: 90, height: 90 },
    billTo: { marginBottom: 20 },
    beforeDate: 40,
    aboveThanks: 0,
    belowCustomer: 20,
    tableWidth: 535,
    weights: [0.05, 0.44, 0.15, 0.12, 0.12, 0.12],
    cellPadding: 8,
    quantityHeader: "Quantity",
    columns: { notes: "60%", totals: "40%", gap: 20 },
    belowTotalsRow: 0,
    notesGap: 5,
    spacer: 150,
    signature: { inset: 30, column: "30%", maxWidth: 120, maxHeight: 80, line: "90%" },
  },
  A5: {
    page: { size: "A5", style: PDF_STYLES_A5.A5Page },
    styles: PDF_STYLES_A5,
    isCompact: true,
    belowHeader: 7,
    nameColumn: { flex: 1, overflow: "hidden" },
    aboveAddress: 5,
    logo: { height: 45, maxWidth: 150 },
    billTo: { marginTop: 7 },
    beforeDate: 30,
    aboveThanks: 8,
    belowCustomer: 15,
    tableWidth: 400,
    weights: [0.05, 0.44, 0.15, 0.15, 0.06, 0.15],
    cellPadding: 5,
    quantityHeader: "Qty",
    columns: { notes: "50%", totals: "50%", gap: 15 },
    belowTotalsRow: 2,
    notesGap: 8,
    spacer: 120,
    signature: { inset: 25, column: "40%", maxWidth: 220, maxHeight: 80, line: "100%" },
  },
} as const;

/**
 * A roll has a width and no height, and `wrap: false` keeps the receipt on one page however long
 * it grows. The widths are millimetres in points: 80 / 25.4 × 72 is about 226.8. `itemRow` and
 * `insideTotals` also serve as marks of a roll: `ReceiptPdfDocument` and `drawTotals` test for
 * them with `in`, so neither key may be added to the sheets.
 */
export const ROLL_MEASURES = {
  "80mm": {
    page: { size: { width: 226.8 }, wrap: false, style: PDF_STYLES_80MM.Page80mm },
    styles: PDF_STYLES_80MM,
    headerGap: 8,
    logoHeight: 50,
    beforeRegistration: " ",
    insideCustomer: 10,
    tableWidth: 197,
    weights: [0.6, 0.1, 0.3],
    cellPadding: 4,
    itemRow: { minHeight: 25 },
    insideTotals: 8,
    notes: { gap: 5, marginTop: 10 },
    signature: { above: 8, column: "80%", maxWidth: 130, maxHeight: 70, captionSize: 10 },
  },
  "55mm": {
    page: { size: { width: 155.91 }, wrap: false, style: PDF_STYLES_55MM.Page55mm },
    styles: PDF_STYLES_55MM,
    headerGap: 3,
    logoHeight: 40,
    beforeRegistration: "",
    insideCustomer: 7,
    tableWidth: 136,
    weights: [0.6, 0.05, 0.35],
    cellPadding: 2,
    itemRow: { paddingVertical: 5 },
    insideTotals: 7,
    notes: { gap: 4, marginTop: 7 },
    signature: { above: 6, column: "90%", maxWidth: 120, maxHeight: 60, captionSize: 8 },
  },
} as const;

/**
 * A union of A4 and A5, so shared code can read a property directly when both sizes have it.
 */
export type SheetMeasures = (typeof SHEET_MEASURES)[keyof typeof SHEET_MEASURES];
export type RollMeasures = (typeof ROLL_MEASURES)[keyof typeof ROLL_MEASURES];
