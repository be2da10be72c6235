/*
 * Draws a described table: a row of headers, the rows, and totals between two lines if there are
 * any. Headers, body cells and totals go through inOrder, which passes the place on as the React
 * key. That suits cells that keep no state of their own; rows that are moved would be matched by
 * place.
 */
import type { ReactNode } from "react";
import {
  SimpleHr,
  SimpleTable,
  SimpleTd,
  SimpleTh,
  SimpleTr,
} from "../../../design-system/tables/simpleTableParts.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import type { DescribedTable, FigureCell } from "../../records/DescribedTable.ts";
import styles from "./figures.module.css";

/**
 * Marks are matched to rows by index: marks[2] stands in the first cell of the third row. A list
 * that is too short leaves the remaining rows unmarked.
 */
export interface FiguresTableProps {
  table: DescribedTable;
  /** Each stands before the label of its row. */
  marks?: readonly ReactNode[];
}

export function FiguresTable({ table, marks }: FiguresTableProps) {
  const { headers, rows, totals } = table;
  // One element, used above and below the totals. It spans as many columns as there are headers,
  // so the headers have to cover the full width.
  const rule = (
    <SimpleTr>
      <td colSpan={headers.length}>
        <SimpleHr />
      </td>
    </SimpleTr>
  );
  return (
    <SimpleTable>
      <thead>
        <SimpleTr>
          {inOrder(headers, (header, key) => (
            <SimpleTh key={key}>{header}</SimpleTh>
          ))}
        </SimpleTr>
      </thead>
      <tbody>
        {inOrder(rows, (cells, row) => (
          <SimpleTr key={row}>
            {inOrder(cells, (cell, column) =>
              drawCell(cell, column, column === 0 ? marks?.[row] : undefined),
            )}
          </SimpleTr>
        ))}
      </tbody>
      {totals && (
        <tfoot>
          {rule}
          <SimpleTr>{inOrder(totals, (cell, column) => drawCell(cell, column))}</SimpleTr>
          {rule}
        </tfoot>
      )}
    </SimpleTable>
  );
}

/**
 * Called as a function, not used as a component, so key is an ordinary argument here. A plain
 * string is drawn as it is; otherwise the cell brings its text and a tone.
 */
function drawCell(cell: FigureCell, key: number, mark?: ReactNode) {
  const text = typeof cell === "string" ? cell : <InlineText $colorTheme={cell.tone}>{cell.text}</InlineText>;
  return (
    <SimpleTd key={key}>
      {mark ? (
        <span className={styles.marked}>
          {mark}
          {text}
        </span>
      ) : (
        text
      )}
    </SimpleTd>
  );
}

/** Rows and columns have no names; each is its place. */
const inOrder = <Item,>(items: readonly Item[], draw: (item: Item, place: number) => ReactNode) =>
  items.map(draw);
