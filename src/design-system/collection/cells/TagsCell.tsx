/*
 * Shows a list of records as a row of badges, and nothing for an empty list or another kind of
 * value.
 */
import { Badge } from "../../badges/Badge.tsx";
import type { CellContext } from "../table/ColumnDefinition.ts";
import styles from "./TagsCell.module.css";

/** A list of records that have a `label`. */
export function TagsCell({ value }: Pick<CellContext, "value">) {
  if (!Array.isArray(value) || value.length === 0) return null;
  // Reflect.get throws on what is no object, so Object() wraps entries such as null or a bare text
  // first.
  const labels = value.map((tag: unknown) => String(Reflect.get(Object(tag), "label")));
  return (
    <div className={styles.tags}>
      {labels.map((label) => (
        <Badge key={label} size="small" preset="neutral" label={label} />
      ))}
    </div>
  );
}
