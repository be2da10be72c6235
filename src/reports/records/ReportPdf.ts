import type { DescribedTable } from "./DescribedTable.ts";

/** A report on paper, as plain data: all texts are in the person's language. */
export interface ReportPdf {
  title: string;
  /** Below the title: at the left, one under the other. */
  lines: string[];
  /** At the right of them. */
  period?: string | undefined;
  orientation?: "portrait" | "landscape";
  sections: ReportPdfSection[];
}

export interface ReportPdfSection {
  title?: string;
  /** Says something about the whole table. */
  note?: string | undefined;
  table: DescribedTable;
  /** Each column's share of the width; equal ones without them. */
  weights?: readonly number[] | undefined;
  /** The columns of words, which stand at the left; the first one without them. */
  texts?: readonly number[] | undefined;
}
