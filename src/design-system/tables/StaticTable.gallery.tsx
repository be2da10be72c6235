/*
 * A small working table of fixed records, put together from the parts that static tables share.
 * The column definitions are laid out once per render, and the result feeds the width variables,
 * the header and the body alike, so the three agree on the columns. Removing a row changes the
 * state here, and the table follows from it. The test of static tables renders it too.
 */
import { useState } from "react";
import { TextCell } from "../collection/cells/TextCell.tsx";
import type { ColumnDefinition } from "../collection/table/ColumnDefinition.ts";
import { getColumnSizeVars } from "../collection/table/columnWidths.ts";
import { TableHeader } from "../collection/table/header/TableHeader.tsx";
import { layOutColumns } from "../collection/table/layOutColumns.ts";
import { useSay } from "../gallery/useSay.ts";
import { createRemoveRowColumn } from "./createRemoveRowColumn.tsx";
import { ReadonlyDateCell } from "./ReadonlyDateCell.tsx";
import { StaticTableBody } from "./StaticTableBody.tsx";
import { StyledTable } from "./StyledTable.tsx";

/**
 * The 0 is there on purpose for the empty date cell. The test relies on these names and on the
 * first date, which is 2025-09-04.
 */
const CREDITS = [
  { id: "a", name: "Balayage", expires: 1_757_000_000 },
  { id: "b", name: "Hot stone massage", expires: 1_760_000_000 },
  { id: "c", name: "Gel manicure", expires: 0 },
];

export function Credits() {
  const say = useSay();
  const [items, setItems] = useState(CREDITS);
  const remove = (id: string) => setItems(items.filter((item) => item.id !== id));
  // The ids of the first two columns are the field names of the records. The last one needs
  // nothing but `id`, and without `isKept` each row gets a button.
  const definitions: ColumnDefinition<{ id: string }>[] = [
    { id: "name", header: say("Service", "服务", "Servis"), cell: TextCell },
    { id: "expires", header: say("Expires on", "到期日", "Tamat pada"), cell: ReadonlyDateCell },
    createRemoveRowColumn({ remove }),
  ];
  const columns = layOutColumns({ columns: definitions, pinning: { left: [], right: [] } });
  return (
    <div style={{ overflow: "auto" }}>
      <StyledTable style={getColumnSizeVars(columns, null)}>
        <TableHeader columns={columns} />
        <StaticTableBody items={items} rowKeys={items.map(({ id }) => id)} columns={columns} />
      </StyledTable>
    </div>
  );
}
