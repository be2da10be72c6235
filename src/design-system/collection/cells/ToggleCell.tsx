/*
 * Shows a boolean as a switch that is pressed in place, without the open and close steps of other
 * cells. A press submits the opposite state to the table's store, and the cell's status there
 * decides whether the submitted or the given value is drawn.
 */
import clsx from "clsx";
import toggle from "../../choices/ToggleButton.module.css";
import { useTableStoreContext } from "../store/TableStoreContext.ts";
import { useTableCellEditing } from "../store/useTableCellEditing.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";

/** Turns at once, and back when that could not be saved. */
export const ToggleCell = (context: CellContext) =>
  context.column.meta?.isEditable ? <EditableToggleCell {...context} /> : <ReadonlyToggleCell {...context} />;

/**
 * Without onPress the switch is disabled.
 */
export const ReadonlyToggleCell = ({ value, column }: Pick<CellContext, "value" | "column">) => (
  <Switch label={nameColumn(column)} isOn={value === true} />
);

function EditableToggleCell({ rowKey, column, value }: CellContext) {
  const { store } = useTableStoreContext();
  const { cellStatus, unsavedCellData } = useTableCellEditing({ rowKey, columnId: column.id });
  // With a value of false, a press shows on during "submitting" and "success"; under another
  // status, such as "error", the value counts again and the switch goes back to off.
  const isOn = (cellStatus === "submitting" || cellStatus === "success" ? unsavedCellData : value) === true;
  // Negates what is shown, not the value, so a second press turns back even while the value is
  // still the old one.
  const turn = () =>
    void store.getState().t_onCellDataSubmit({ rowKey, columnId: column.id, cellData: !isOn });
  return <Switch label={nameColumn(column)} isOn={isOn} onPress={turn} />;
}

/** The kit's switch without what only forms need: a table draws dozens of them with every scroll. */
const Switch = ({ label, isOn, onPress }: { label: string; isOn: boolean; onPress?(): void }) => (
  <button
    type="button"
    aria-label={label}
    aria-pressed={isOn}
    disabled={!onPress}
    className={clsx(toggle.track, isOn && toggle.on)}
    onClick={onPress}
  >
    <span className={toggle.knob} />
  </button>
);
