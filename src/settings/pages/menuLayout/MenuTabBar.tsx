/*
 * Shows the tabs of the menu in a row, where they can be dragged, chosen, renamed, deleted and
 * added. The tabs and the active one live in the shared store, so each change shows in the tiles
 * and the catalogue too. Only whether a title is being edited is kept here, in each tab by itself.
 */
import { horizontalListSortingStrategy } from "@dnd-kit/sortable";
import clsx from "clsx";
import { useState } from "react";
import { useFocusWithin } from "react-aria/useFocusWithin";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SortArea } from "../../../design-system/lists/SortArea.tsx";
import { SortHandle } from "../../../design-system/lists/SortHandle.tsx";
import { useSortEntry } from "../../../design-system/lists/useSortEntry.ts";
import type { EditPosMenuStore, PosMenuTab } from "./createEditPosMenuStore.ts";
import styles from "./menuLayout.module.css";

/**
 * The ids given to the sort area must be the ones each tile registers with, in the order shown.
 * Places count from 1, so the first tab is at place 1.
 */
export function MenuTabBar({ store }: { store: EditPosMenuStore }) {
  const { t } = useTranslation();
  const tabs = useStore(store, (state) => state.edittingLayoutSettings.tabs);
  const { onMoveTab, onAddTab } = store.getState();
  return (
    <div className={styles.tabBar}>
      <SortArea
        ids={tabs.map(({ tabId }) => tabId)}
        sorting="move"
        strategy={horizontalListSortingStrategy}
        onDrop={onMoveTab}
      >
        {tabs.map((tab, index) => (
          <TabTile key={tab.tabId} store={store} tab={tab} place={index + 1} />
        ))}
      </SortArea>
      <IconButton iconName="plus" className={styles.addTab} buttonName={t("AddTab")} onPress={onAddTab} />
    </div>
  );
}

function TabTile({ store, tab, place }: { store: EditPosMenuStore; tab: PosMenuTab; place: number }) {
  const { t } = useTranslation();
  // A tab may lack a title. The empty text keeps the input controlled, and the button shows "-" so
  // that there is still something to press.
  const { tabId, title = "" } = tab;
  const { isDragging, boxProps, handleProps } = useSortEntry(tabId);
  // Yields a boolean, so when the active tab changes from A to B, it changes for these two alone.
  const isActive = useStore(store, (state) => state.activeTab === tabId);
  const [isEditing, setEditing] = useState(false);
  const { onTabClicked, onUpdateTab, onDeleteTab } = store.getState();
  // The way from the title to the buttons beside it does not end the editing.
  const { focusWithinProps } = useFocusWithin({ onBlurWithin: () => setEditing(false) });
  // Both must hold: a tab that is no longer the active one shows its button again, even if its own
  // editing flag were still set.
  const isOpen = isActive && isEditing;

  return (
    <div
      {...focusWithinProps}
      {...boxProps}
      className={clsx(styles.tab, isActive && styles.active, isDragging && styles.dragged)}
    >
      <SortHandle {...handleProps} place={place} />
      {isOpen ? (
        <input
          ref={focus}
          className={styles.tabTitle}
          aria-label={t("Title")}
          value={title}
          onChange={({ target }) => onUpdateTab({ ...tab, title: target.value })}
          onKeyDown={({ key }) => key === "Enter" && setEditing(false)}
        />
      ) : (
        <button
          type="button"
          className={styles.tabTitle}
          aria-pressed={isActive}
          onClick={() => onTabClicked(tabId)}
        >
          {title || "-"}
        </button>
      )}
      {isActive && (
        <IconButton
          iconName={isOpen ? "tick" : "edit"}
          $size="small"
          buttonName={t(isOpen ? "Done" : "Edit")}
          onPress={() => setEditing(!isOpen)}
        />
      )}
      {isOpen && (
        <IconButton
          iconName="delete"
          $size="small"
          $color="danger"
          buttonName={t("Delete")}
          onPress={() => onDeleteTab(tabId)}
        />
      )}
    </div>
  );
}

/**
 * Stands outside the component so that it stays the same function at each drawing. React then
 * calls it only when the input appears, and with null when it goes. Written inline, it would run
 * again after each typed letter.
 */
const focus = (input: HTMLInputElement | null) => input?.focus();
