/*
 * Builds the "more" menu of a list page and holds the dialog that its deletion opens. Settings
 * open through the table's store, whereas the open deletion dialog is state of this component.
 * Where every item is hidden, neither menu nor dialog is drawn.
 */
import { useState } from "react";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import { MoreMenu } from "../../popovers/MoreMenu.tsx";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { CollectionPageProps } from "./CollectionPageProps.ts";
import { DeleteSelectedModal } from "./DeleteSelectedModal.tsx";

export type PageMenuProps<Item extends object> = Pick<
  CollectionPageProps<Item>,
  "page" | "names" | "deletion" | "menuItems" | "lastMenuItems" | "hasSettings"
>;

/** The settings of a list page, its own actions, and the deletion of what is selected. */
export function PageMenu<Item extends object>(props: PageMenuProps<Item>) {
  const { page, names, deletion, menuItems = [], lastMenuItems = [], hasSettings = true } = props;
  const setSettingsOpen = useCollectionState((state) => state.setIsSettingsOpen);
  const [isDeleting, setDeleting] = useState(false);
  const settings: MenuItem = {
    id: "settings",
    i18nLabel: "Settings",
    iconName: "settings",
    hidden: !hasSettings,
    onClick: () => setSettingsOpen(true),
  };
  // Needs a selection, and is also disabled when `isAllowed` answers exactly false. A deletion
  // without that check yields undefined here, which leaves the item enabled.
  const deleteItem: MenuItem = {
    id: "delete",
    i18nLabel: "Delete",
    iconName: "delete",
    color: "danger",
    hidden: !deletion,
    disabled: page.isNoItemSelected || deletion?.isAllowed?.(page.selectedItems) === false,
    onClick: () => setDeleting(true),
  };
  // Hidden items are dropped before the count below, so a page with `hasSettings` false, no
  // deletion and no items of its own ends at 0 and gets no menu button.
  const items = [settings, ...menuItems, deleteItem, ...lastMenuItems].filter(({ hidden }) => !hidden);
  if (items.length === 0) return null;
  return (
    <>
      <MoreMenu items={items} />
      {deletion && (
        <DeleteSelectedModal
          page={page}
          names={names}
          deletion={deletion}
          isOpen={isDeleting}
          setOpen={setDeleting}
        />
      )}
    </>
  );
}
