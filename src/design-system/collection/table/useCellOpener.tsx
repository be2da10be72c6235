import { type PointerEvent, useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { useTableState } from "../store/TableStoreContext.ts";
import { EditButton } from "./EditButton.tsx";
import { findOpenableCell, type TablePlaces } from "./findOpenableCell.ts";

/** In ms. */
const LONG_PRESS = 500;

/**
 * Opens cells for editing: by a button in the cell under the mouse, or by a finger that rests on one. One for all
 * cells, as hundreds of them come and go with every scroll.
 */
export function useCellOpener(places: TablePlaces) {
  const [hovered, setHovered] = useState<ReturnType<typeof findOpenableCell>>();
  const isEditing = useTableState((state) => state.t_editingCellId !== null);
  const open = useTableState((state) => state.t_onEditingCellIdChange);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const forget = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    pointerProps: {
      onPointerOver({ target, pointerType }: PointerEvent) {
        if (pointerType === "mouse") setHovered(findOpenableCell(target, places));
      },
      onPointerLeave: () => setHovered(undefined),
      onPointerDown({ target, pointerType }: PointerEvent) {
        const cell = pointerType === "touch" && findOpenableCell(target, places);
        if (cell) timer.current = setTimeout(() => open(cell.place), LONG_PRESS);
      },
      onPointerUp: forget,
      // The finger scrolls.
      onPointerCancel: forget,
    },
    editButton:
      hovered &&
      !isEditing &&
      createPortal(<EditButton onPress={() => open(hovered.place)} />, hovered.element),
  };
}
