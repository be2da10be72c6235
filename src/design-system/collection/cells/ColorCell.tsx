/*
 * Shows a colour as a swatch and, once the cell is opened for editing, puts a select in its place
 * that saves through useCellChoice.
 */
import { ColorSelect } from "../../selects/ColorSelect.tsx";
import type { CellContext } from "../table/ColumnDefinition.ts";
import styles from "./ColorCell.module.css";
import { createTableCell } from "./createTableCell.tsx";
import { useCellChoice } from "./useCellChoice.ts";

/**
 * A value that is no text sets no background, so the swatch stays without a colour.
 */
export const ReadonlyColorCell = ({ value }: Pick<CellContext, "value">) => (
  <span className={styles.swatch} style={{ background: typeof value === "string" ? value : undefined }} />
);

const EditableColorCell = (context: CellContext) => <ColorSelect {...useCellChoice(context)} />;

/** A colour as CSS writes it. */
export const ColorCell = createTableCell({ Readonly: ReadonlyColorCell, Editable: EditableColorCell });
