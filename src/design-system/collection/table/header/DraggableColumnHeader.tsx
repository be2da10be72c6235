import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import clsx from "clsx";
import { Icon } from "../../../icons/Icon.tsx";
import { MenuList } from "../../../popovers/MenuList.tsx";
import { PopoverTrigger } from "../../../popovers/PopoverTrigger.tsx";
import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnHeaderButton } from "./ColumnHeaderButton.tsx";
import { ColumnResizer, type ColumnResizerProps } from "./ColumnResizer.tsx";
import { HeaderLabel } from "./HeaderLabel.tsx";
import styles from "./header.module.css";
import { TableHeaderCell } from "./TableHeaderCell.tsx";
import { useColumnMenu } from "./useColumnMenu.ts";

/** A header that opens its column's menu when pressed, and takes the column along when drawn to a side. */
export function DraggableColumnHeader({ column, onResize }: ColumnResizerProps) {
  const { id } = column;
  const { setNodeRef, listeners, transform, transition, isDragging } = useSortable({ id });
  const isMenuOpen = useTableState((state) => state.t_focusedHeaderId === id);
  const setOpenMenu = useTableState((state) => state.t_onFocusedHeaderIdChange);
  const sort = useTableState((state) => state.t_sorting.find((sorted) => sorted.id === id));
  const menu = useColumnMenu(column);

  return (
    <TableHeaderCell
      column={column}
      ref={setNodeRef}
      aria-sort={sort && (sort.desc ? "descending" : "ascending")}
      className={clsx(isDragging && styles.dragged)}
      style={{ transform: CSS.Translate.toString(transform), transition }}
    >
      <div
        className={styles.handle}
        onMouseDownCapture={(event) => listeners?.onMouseDown?.(event)}
        onTouchStartCapture={(event) => listeners?.onTouchStart?.(event)}
      >
        <PopoverTrigger
          placement="bottom start"
          isOpen={isMenuOpen}
          onOpenChange={(isOpen) => setOpenMenu(isOpen ? id : null)}
          trigger={
            <ColumnHeaderButton>
              <HeaderLabel column={column.definition} />
              {sort && <Icon iconName={sort.desc ? "sortDescending" : "sortAscending"} size="xsmall" />}
            </ColumnHeaderButton>
          }
        >
          <MenuList items={menu} $size="medium" autoFocus onClose={() => setOpenMenu(null)} />
        </PopoverTrigger>
      </div>
      <ColumnResizer column={column} onResize={onResize} />
    </TableHeaderCell>
  );
}
