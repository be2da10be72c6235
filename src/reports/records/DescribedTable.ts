// A table of figures, worked out once: the report's widget draws it, and its PDF prints it.

export type FigureCell = string | { text: string; tone: "success" | "danger" };

export interface DescribedTable {
  headers: string[];
  rows: FigureCell[][];
  totals?: string[];
}

export const readCell = (cell: FigureCell | undefined): string =>
  typeof cell === "object" ? cell.text : (cell ?? "");
