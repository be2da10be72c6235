import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import { MenuButton } from "../../popovers/MenuButton.tsx";
import type { MenuItem } from "../../popovers/MenuItem.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { CollectionPageProps } from "./CollectionPageProps.ts";
import { DeleteSelectedModal } from "./DeleteSelectedModal.tsx";

export type PageMenuProps<Item extends object> = Pick<
  CollectionPageProps<Item>,
  "page" | "names" | "deletion" | "menuItems" | "lastMenuItems" | "hasSettings"
>;

/** More would lie below the menu's edge, where nobody looks for them. */
const MOST_MEDIUM_ITEMS = 6;

/** The settings of a list page, its own actions, and the deletion of what is selected. */
export function PageMenu<Item extends object>(props: PageMenuProps<Item>) {
  const { page, names, deletion, menuItems = [], lastMenuItems = [], hasSettings = true } = props;
  const { t } = useTranslation();
  const setSettingsOpen = useCollectionState((state) => state.setIsSettingsOpen);
  const [isDeleting, setDeleting] = useState(false);
  const settings: MenuItem = {
    id: "settings",
    i18nLabel: "Settings",
    iconName: "settings",
    hidden: !hasSettings,
    onClick: () => setSettingsOpen(true),
  };
  const deleteItem: MenuItem = {
    id: "delete",
    i18nLabel: "Delete",
    iconName: "delete",
    color: "danger",
    hidden: !deletion,
    disabled: page.isNoItemSelected || deletion?.isAllowed?.(page.selectedItems) === false,
    onClick: () => setDeleting(true),
  };
  const items = [settings, ...menuItems, deleteItem, ...lastMenuItems].filter(({ hidden }) => !hidden);
  if (items.length === 0) return null;
  return (
    <>
      <MenuButton
        $size={items.length > MOST_MEDIUM_ITEMS ? "small" : "medium"}
        minWidth={200}
        placement="bottom left"
        trigger={<IconButton iconName="moreHorizontal" buttonName={t("More")} extraTouchPadding />}
        items={items}
      />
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
