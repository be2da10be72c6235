/*
 * Makes table columns out of a function that reads a number from a row. The money column is the
 * count column with its text replaced and an export form added.
 */
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { numberOr } from "../../../core/values/numbers.ts";
import type { ColumnSketch } from "../../../design-system/collection/table/describeColumns.tsx";

/**
 * The caller gives only the look of the column and the reader; value, text and export are derived
 * from it.
 */
type FigureColumn<Row> = Pick<ColumnSketch<Row>, "id" | "header" | "icon" | "size" | "minSize"> & {
  read: (row: Row) => number | undefined;
};

/** A missing number is 0, on the screen and in the file. */
export const describeCount = <Row>({ read, ...column }: FigureColumn<Row>): ColumnSketch<Row> => ({
  ...column,
  // Stays a number, unlike the text, where "10" would come before "9" if compared.
  value: (row) => numberOr(read(row)),
  text: (row) => String(numberOr(read(row))),
});

/** The file holds the bare number. */
export const describeMoney = <Row>({
  read,
  currency,
  ...column
}: FigureColumn<Row> & { currency: string }): ColumnSketch<Row> => ({
  ...describeCount({ read, ...column }),
  // Must come after the spread, or the count's plain text would win over the formatted amount.
  text: (row) => formatMoney(read(row), currency),
  exported: (row) => String(numberOr(read(row))),
});
