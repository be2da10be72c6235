/*
 * Shows the time of day of a timestamp and edits it with a time field, converting between
 * timestamps and zoned times in the zone from useTimeZone. CellEditor submits what the field has
 * put into the cell's editor.
 */
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { timestampToZonedDateTime, zonedDateTimeToTimestamp } from "../../../core/time/timeValues.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { TimeField } from "../../times/TimeField.tsx";
import { useCellEditor } from "../store/useCellEditor.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { CellEditor } from "./CellEditor.tsx";
import { createTableCell } from "./createTableCell.tsx";

/** Unix seconds, of which the time of day is shown. */
export function ReadonlyTimeCell({ value }: Pick<CellContext, "value">) {
  const { formatTime, evalutedTimeFormat } = useTimeZone();
  const format = evalutedTimeFormat === "12" ? DATE_FORMAT.TWELVE_HOUR : DATE_FORMAT.LEGACY_TIME;
  // Anything that is no time gives false, which React draws as nothing.
  return isTime(value) && formatTime({ timestamp: value, format });
}

function EditableTimeCell({ rowKey, column, value }: CellContext) {
  const { timeZone } = useTimeZone();
  // Without a time the editor holds null. The field then opens at the present moment, but that is
  // not put into the editor until the field reports a change.
  const cell = useCellEditor({ rowKey, columnId: column.id, value: isTime(value) ? value : null });
  return (
    <CellEditor cell={cell}>
      <TimeField
        variant="table-cell"
        aria-label="Time"
        autoFocus
        defaultValue={timestampToZonedDateTime(Number(cell.cellData ?? nowInSeconds()), timeZone)}
        onChange={(time) => time && "timeZone" in time && cell.setCellData(zonedDateTimeToTimestamp(time))}
      />
    </CellEditor>
  );
}

/**
 * 0 counts as no time, as do negative numbers and texts.
 */
const isTime = (value: unknown): value is number => typeof value === "number" && value > 0;

export const TimeCell = createTableCell({ Readonly: ReadonlyTimeCell, Editable: EditableTimeCell });
