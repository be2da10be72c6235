/*
 * Shows a timestamp as a day, or an empty cell where there is none.
 */
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import type { CellContext } from "../collection/table/ColumnDefinition.ts";

/** Unix seconds, of which the day is shown. */
export function ReadonlyDateCell({ value }: Pick<CellContext, "value">) {
  const { formatTime } = useTimeZone();
  // A missing value becomes 0, and 0 stands for no date: the cell then returns `false`, for which
  // React draws nothing.
  const timestamp = Number(value ?? 0);
  return timestamp !== 0 && formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE });
}
