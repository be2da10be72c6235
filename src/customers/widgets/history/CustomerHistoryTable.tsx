/*
 * Draws the history as a table with one row for each entry, from the same hook as the full list
 * and with the same end marker below the rows.
 */
import { useTranslation } from "react-i18next";
import { StaticTable } from "../../../design-system/collection/simple/StaticTable.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { type CustomerHistoryProps, type HistoryRow, useHistoryRows } from "./useHistoryRows.ts";

/** What happened to a customer at a glance. */
export function CustomerHistoryTable(props: CustomerHistoryProps) {
  const { t } = useTranslation();
  const { rows, endRef } = useHistoryRows(props);
  const columns: ColumnDefinition<HistoryRow>[] = [
    { id: "time", header: t("Date"), size: 240, cell: TextOfRow },
    { id: "action", header: t("Action"), size: 220, cell: TextOfRow },
    { id: "details", header: t("Details"), size: 300, cell: TextOfRow },
    { id: "actor", header: t("Actor"), size: 200, cell: TextOfRow },
  ];
  return (
    <div>
      <StaticTable columns={columns} data={rows} getItemKey={({ id }) => id} />
      <div ref={endRef} />
    </div>
  );
}

/**
 * String() turns a missing value into the word "undefined", so a row needs a value for each of the
 * columns.
 */
const TextOfRow = ({ value }: { value: unknown }) => String(value);
