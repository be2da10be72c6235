import { type ReactNode, useMemo, useState } from "react";
import { get, useFieldArray, useFormContext, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { REACHABLE } from "../../behaviour/REACHABLE.ts";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { Button } from "../../buttons/Button.tsx";
import { useContainerSize } from "../../buttons/useContainerSize.ts";
import { createRemoveRowColumn } from "../../tables/createRemoveRowColumn.tsx";
import { getInitialColumnSizes } from "../../tables/getInitialColumnSizes.ts";
import { StaticTableBody } from "../../tables/StaticTableBody.tsx";
import { StyledTable } from "../../tables/StyledTable.tsx";
import { Text } from "../../typography/Text.tsx";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { getColumnSizeVars } from "../table/columnWidths.ts";
import { TableHeader } from "../table/header/TableHeader.tsx";
import { NoItems } from "../table/NoItems.tsx";
import { listRowErrors, type TranslateErrorMessage } from "./listRowErrors.ts";
import { placeColumns } from "./placeColumns.ts";
import styles from "./simpleTables.module.css";

export interface FieldArrayTableProps {
  /** The list's name in the form around the table. */
  fieldArrayName: string;
  /** The same list for as long as it says the same: a cell drawn by another function loses what is typed there. */
  columns: readonly ColumnDefinition[];
  displayAddRowButton?: boolean;
  displayRemoveRowColumn?: boolean;
  /** Rows that nobody may remove. The same function for as long as it says the same. */
  isRowKept?(row: object): boolean;
  /** What an added row holds; without it, nothing but an id. */
  defaultRow?: object | (() => object);
  /** The columns share the whole width. */
  fullWidth?: boolean;
  translateErrorMessage?: TranslateErrorMessage;
  emptyState?: ReactNode;
}

/** In px. */
const REMOVE_WIDTH = 56;
/** Narrower fields would not show what is typed, so on phones the table scrolls. */
const FIELD_WIDTH = 150;

const LAST_ROW_FIELDS = ["input", "textarea", "button"]
  .map((field) => `tbody tr:last-child ${field}:not([tabindex="-1"])`)
  .join();

/** The rows of a form list, to be edited in place, added and removed. */
export function FieldArrayTable(props: FieldArrayTableProps) {
  const { fieldArrayName, columns, displayAddRowButton, displayRemoveRowColumn, defaultRow } = props;
  const { isRowKept, fullWidth, translateErrorMessage, emptyState = <NoItems /> } = props;
  const { t } = useTranslation();
  const { trigger } = useFormContext();
  const { errors } = useFormState({ name: fieldArrayName });
  const { fields: rows, append, remove } = useFieldArray({ name: fieldArrayName });
  const { containerRef, containerSize } = useContainerSize();
  const [resized, setResized] = useState<Record<string, number>>({});

  const removeRow = useStableCallback((id: string) => {
    const place = rows.findIndex((row) => row.id === id);
    if (place >= 0) remove(place);
    // The button that was pressed is gone.
    containerRef.current?.focus({ preventScroll: true });
  });
  const removeColumn = useMemo(
    () => createRemoveRowColumn({ remove: removeRow, isKept: isRowKept }),
    [removeRow, isRowKept],
  );
  const fields = columns.map((column) => ({
    ...column,
    minSize: column.minSize ?? Math.min(column.size ?? FIELD_WIDTH, FIELD_WIDTH),
  }));
  const placed = placeColumns(displayRemoveRowColumn ? [removeColumn, ...fields] : fields);
  const containerWidth = containerSize.width - (displayRemoveRowColumn ? REMOVE_WIDTH : 0);
  const sizing = { ...getInitialColumnSizes({ fullWidth, containerWidth, columns }), ...resized };

  function addRow() {
    const row = typeof defaultRow === "function" ? defaultRow() : defaultRow;
    // The form would pass over the fields that it cannot reach itself, such as a select.
    append(row ?? { id: createRandomId() }, { shouldFocus: false });
    setTimeout(() => {
      const fieldsOfRow = containerRef.current?.querySelectorAll<HTMLElement>(LAST_ROW_FIELDS) ?? [];
      fieldsOfRow[displayRemoveRowColumn ? 1 : 0]?.focus();
      // The rules for the whole list count the new row only then.
      void trigger(fieldArrayName);
    });
  }
  return (
    <div ref={containerRef} tabIndex={-1} className={styles.fields}>
      <div {...(rows.length === 0 && REACHABLE)} className={styles.scroller}>
        <StyledTable style={getColumnSizeVars(placed, sizing)}>
          <TableHeader
            columns={placed}
            onResize={(id, width) =>
              setResized(({ [id]: _, ...others }) =>
                width === undefined ? others : { ...others, [id]: width },
              )
            }
          />
          <StaticTableBody items={rows} rowKeys={rows.map(({ id }) => id)} columns={placed} />
        </StyledTable>
        {rows.length === 0 && emptyState}
      </div>
      {displayAddRowButton && (
        <Button iconName="plus" className={styles.add} onPress={addRow}>
          {t("AddRow")}
        </Button>
      )}
      <Text $preset="pSmall" $colorTheme="danger" role="alert" className={styles.errors}>
        {listRowErrors(get(errors, fieldArrayName), t, translateErrorMessage).join("\n")}
      </Text>
    </div>
  );
}
