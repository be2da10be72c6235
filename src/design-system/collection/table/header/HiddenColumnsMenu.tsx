/*
 * Lists the hidden columns in a menu behind a plus button, and shows a column again when its entry
 * is chosen. The columns come from the table's context and their visibility from its store, so the
 * list follows both.
 */
import { use } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../buttons/IconButton.tsx";
import { MenuButton } from "../../../popovers/MenuButton.tsx";
import type { MenuItem } from "../../../popovers/MenuItem.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import { nameColumn } from "../nameColumn.ts";
import { TableContentContext } from "../TableContentContext.ts";

/** Brings back the columns that were hidden. */
export function HiddenColumnsMenu() {
  const { t } = useTranslation();
  const { columns } = use(TableContentContext);
  const visibility = useTableState((state) => state.t_columnVisibility);
  const setVisible = useTableState((state) => state.t_onColumnVisibilityChange);
  // Only an explicit false counts as hidden; a column without an entry, or a store without any
  // visibility, counts as shown.
  const hidden = columns
    .filter(({ id }) => visibility?.[id] === false)
    .map(
      (column): MenuItem => ({
        id: column.id,
        label: nameColumn(column),
        iconName: column.meta?.headerIconName,
        onClick: () => setVisible(column.id, true),
      }),
    );
  // With nothing hidden, one disabled entry keeps the menu from being empty.
  return (
    <MenuButton
      placement="bottom start"
      trigger={<IconButton iconName="plus" $size="small" aria-label={t("ShowHiddenColumns")} />}
      items={hidden.length > 0 ? hidden : [{ id: "empty", i18nLabel: "empty", disabled: true }]}
    />
  );
}
