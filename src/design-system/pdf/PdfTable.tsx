/*
 * Lays cells out as rows of views whose widths come from the weights, with an optional header
 * first.
 */
import { View } from "@react-pdf/renderer";
import { createElement, type ReactNode } from "react";
import type { PdfStyle } from "./pdfStyles.ts";

export interface PdfTableProps {
  /** Each column's share of the width. */
  weights: readonly number[];
  header?: readonly ReactNode[];
  rows: readonly (readonly ReactNode[])[];
  style?: PdfStyle;
  headerStyle?: PdfStyle;
  rowStyle?: PdfStyle;
  cellStyle?: PdfStyle;
}

/** A row is never split between two pages. */
export function PdfTable({ weights, header, rows, style, headerStyle, rowStyle, cellStyle }: PdfTableProps) {
  // Cells are taken by the weights' positions, so a cell beyond the last weight is not drawn and a
  // missing one leaves its column empty. A weight of 0.25 becomes "25%".
  const drawRow = (cells: readonly ReactNode[], look: PdfStyle | undefined) =>
    createElement(
      View,
      { wrap: false, style: { flexDirection: "row", ...look } },
      ...weights.map((weight, column) =>
        createElement(View, { style: { width: `${weight * 100}%`, ...cellStyle } }, cells[column]),
      ),
    );
  return createElement(
    View,
    { style },
    header && drawRow(header, headerStyle),
    ...rows.map((cells) => drawRow(cells, rowStyle)),
  );
}
