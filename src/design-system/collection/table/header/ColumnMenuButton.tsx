/*
 * Joins a header's button to its column's menu. Which menu is open is held in the table's store as
 * one header id, so opening one header closes another. The popover state is controlled from there:
 * a press toggles it, the change is written to the store, and the new id comes back as `isOpen`.
 */
import { useOverlayTriggerState } from "react-stately/useOverlayTriggerState";
import { Icon } from "../../../icons/Icon.tsx";
import { LateMenuList } from "../../../popovers/LateMenuList.tsx";
import { MenuPopover } from "../../../popovers/MenuPopover.tsx";
import { usePopoverTrigger } from "../../../popovers/usePopoverTrigger.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import { nameColumn } from "../nameColumn.ts";
import { ColumnHeaderButton } from "./ColumnHeaderButton.tsx";
import { HeaderLabel } from "./HeaderLabel.tsx";
import { useColumnMenu } from "./useColumnMenu.ts";

/** Names a column, and opens its menu when let go: a press that goes on draws the column to another place. */
export function ColumnMenuButton({ column }: { column: ShownColumn }) {
  const { id, definition } = column;
  const isOpen = useTableState((state) => state.t_focusedHeaderId === id);
  const setOpenHeader = useTableState((state) => state.t_onFocusedHeaderIdChange);
  // Undefined while the column is not sorted by, and then no arrow is drawn.
  const sort = useTableState((state) => state.t_sorting.find((sorted) => sorted.id === id));
  const items = useColumnMenu(column);
  const state = useOverlayTriggerState({
    isOpen,
    // Null stands for no open header.
    onOpenChange: (willOpen) => setOpenHeader(willOpen ? id : null),
  });
  const button = (
    <ColumnHeaderButton>
      <HeaderLabel column={definition} />
      {sort && <Icon iconName={sort.desc ? "sortDescending" : "sortAscending"} size="xsmall" />}
    </ColumnHeaderButton>
  );
  // What is rendered is the hook's `triggerCopy`, not `button` itself, so changes to the trigger
  // belong in the element above.
  const { triggerCopy, triggerRef, panelId } = usePopoverTrigger(button, state, state.toggle);
  return (
    <>
      {triggerCopy}
      <MenuPopover id={panelId} state={state} triggerRef={triggerRef} placement="bottom start">
        <LateMenuList
          aria-label={nameColumn(definition)}
          items={items}
          $size="medium"
          autoFocus
          onClose={state.close}
        />
      </MenuPopover>
    </>
  );
}
