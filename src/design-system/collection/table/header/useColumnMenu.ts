/*
 * Builds the entries of a column's menu, each of which calls an action of the table's store.
 * Entries that do not apply are marked as hidden rather than left out.
 */
import type { MenuItem } from "../../../popovers/MenuItem.ts";
import { useTableStoreContext } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";

/** What a person can do with a column from its header. */
export function useColumnMenu({ id, side, definition }: ShownColumn): MenuItem[] {
  // Reads the actions once without subscribing, so store changes do not redraw the caller through
  // this hook.
  const { t_onSortingChange, t_onColumnPinningChange, t_onColumnVisibilityChange } =
    useTableStoreContext().store.getState();
  // A header drawn by a component has no text to pass on as a label.
  const i18nLabel = typeof definition.header === "string" ? definition.header : undefined;
  // The list holds just this column, so it replaces any earlier sorting.
  const sort = (desc: boolean) => () => t_onSortingChange([{ id, desc, i18nLabel }]);
  const pin = (wanted: "left" | "right" | false) => () => t_onColumnPinningChange(id, wanted);
  // Sortable unless switched off explicitly.
  const isSortable = definition.enableSorting !== false;

  return [
    {
      id: "sortAscending",
      i18nLabel: "SortAscending",
      iconName: "sortAscending",
      hidden: !isSortable,
      onClick: sort(false),
    },
    {
      id: "sortDescending",
      i18nLabel: "SortDescending",
      iconName: "sortDescending",
      hidden: !isSortable,
      onClick: sort(true),
    },
    { id: "pinLeft", i18nLabel: "PinLeft", iconName: "pin", hidden: Boolean(side), onClick: pin("left") },
    { id: "pinRight", i18nLabel: "PinRight", iconName: "pin", hidden: Boolean(side), onClick: pin("right") },
    { id: "unpin", i18nLabel: "Unpin", iconName: "pin", hidden: !side, onClick: pin(false) },
    {
      id: "hide",
      i18nLabel: "Hide",
      iconName: "hide",
      color: "danger",
      onClick: () => t_onColumnVisibilityChange(id, false),
    },
  ];
}
