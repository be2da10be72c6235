/** A list of records on paper, as plain data: all texts are in the person's language. */
export interface RecordsPdf {
  orientation: "portrait" | "landscape";
  /** Above the title: whose records they are. */
  owners?: string[];
  title: string;
  /** The figures of all records together. */
  lines: string[];
  /** What the short headers stand for. */
  legend?: string[];
  columns: RecordsPdfColumn[];
  rows: string[][];
}

export interface RecordsPdfColumn {
  header: string;
  /** Against the others' widths. */
  weight: number;
  /** Figures stand at the right. */
  isNumber?: boolean;
}
