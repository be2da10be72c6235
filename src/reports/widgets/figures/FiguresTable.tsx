import {
  SimpleHr,
  SimpleTable,
  SimpleTd,
  SimpleTh,
  SimpleTr,
} from "../../../design-system/tables/simpleTableParts.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { DescribedTable, FigureCell } from "../../records/DescribedTable.ts";

export function FiguresTable({ table }: { table: DescribedTable }) {
  const { headers, rows, totals } = table;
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
        {inOrder(rows, (cells, key) => (
          <SimpleTr key={key}>{inOrder(cells, drawCell)}</SimpleTr>
        ))}
      </tbody>
      {totals && (
        <tfoot>
          {rule}
          <SimpleTr>{inOrder(totals, drawCell)}</SimpleTr>
          {rule}
        </tfoot>
      )}
    </SimpleTable>
  );
}

const drawCell = (cell: FigureCell, key: number) => (
  <SimpleTd key={key}>
    {typeof cell === "string" ? cell : <Text $colorTheme={cell.tone}>{cell.text}</Text>}
  </SimpleTd>
);

/** Rows and columns have no names; each is its place. */
const inOrder = <Item,>(items: readonly Item[], draw: (item: Item, place: number) => React.ReactNode) =>
  items.map(draw);
