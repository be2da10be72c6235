// The till's own menu while it is being put together. Nothing of it outlasts the visit.
import { arrayMove } from "@dnd-kit/sortable";
import i18next from "i18next";
import { devtools } from "zustand/middleware";
import { createStore } from "zustand/vanilla";
import type {
  MenuLayoutItem,
  MenuLayoutTab,
  PosMenuLayout,
} from "../../../../contracts/records/PosSettings.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { type JoinRules, joinEdit } from "../../../core/services/recordChanges.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { LibraryView } from "./menuLibrary.ts";

/**
 * Items are required here, though a stored tab may lack them; prepareForEditing fills them in.
 */
export type PosMenuTab = MenuLayoutTab & { items: MenuLayoutItem[] };

interface EditedLayout extends PosMenuLayout {
  tabs: PosMenuTab[];
}

interface EditPosMenuState {
  edittingLayoutSettings: EditedLayout;
  /** As it was when the person began on it: the same object as the one above until something is edited. */
  uneditedLayout: EditedLayout;
  /**
   * The tabId of the tab whose tiles are shown, or undefined when there is no tab left to show.
   */
  activeTab: string | undefined;
  filterText: string;
  selectedPanelView: LibraryView;
  /**
   * Set for as long as a save runs; a second save that starts meanwhile gives up at once.
   */
  isSubmitting: boolean;

  /** Follows the stored layout, unless this one has been edited. */
  onInitSettings(layout: PosMenuLayout | undefined): void;
  onResetLayoutSettings(layout: PosMenuLayout | undefined): void;
  onAddTab(): void;
  onTabClicked(tabId: string | undefined): void;
  onUpdateTab(tab: PosMenuTab): void;
  onDeleteTab(tabId: string): void;
  /** These two take places, from 0: the entry moves, and those between close up. */
  onMoveTab(from: number, to: number): void;
  onMoveCatalogueItem(from: number, to: number): void;
  onCatalogueItemAdd(tile: MenuLayoutItem): void;
  onCatalogueItemRemoved(id: string): void;
  onFilterTextChange(filterText: string): void;
  onSelectedPanelViewChange(view: LibraryView): void;
  /** `write` answers the layout as it is stored, or rejects. Answers false if a save was under way already. */
  onLayoutSettingsSaved(write: (edit: LayoutEdit) => Promise<PosMenuLayout | undefined>): Promise<boolean>;
}

/** Lays what was edited over the layout as it is stored by then. */
export type LayoutEdit = (stored: PosMenuLayout | undefined) => PosMenuLayout;

/**
 * Tabs are matched by tabId and the tiles within them by id, not by place. That is how a tab which
 * someone else stored in the meantime survives a save from here.
 */
const LAYOUT_JOINS: JoinRules<EditedLayout> = {
  tabs: { idOf: ({ tabId }) => tabId, fields: { items: { idOf: ({ id }) => id } } },
};

export type EditPosMenuStore = ReturnType<typeof createEditPosMenuStore>;

/**
 * Answers the tab object held in the state, not a copy, so a subscriber sees a new value just when
 * that tab was replaced. Undefined if the active id matches no tab.
 */
export const selectActiveTab = ({ edittingLayoutSettings, activeTab }: EditPosMenuState) =>
  edittingLayoutSettings.tabs.find(({ tabId }) => tabId === activeTab);

/**
 * Compares the objects, not their contents: moving a tile away and back still counts as an edit.
 */
export const selectIsEdited = ({ edittingLayoutSettings, uneditedLayout }: EditPosMenuState) =>
  edittingLayoutSettings !== uneditedLayout;

export const createEditPosMenuStore = (stored: PosMenuLayout | undefined) =>
  createStore<EditPosMenuState>()(
    devtools(
      (set, get) => {
        const change = (label: string, state: Partial<EditPosMenuState>) =>
          set(state, false, `edit-menu/${label}`);

        // Tab edits go through here. The layout object is rebuilt even if the edit hands back the
        // same tabs, and that new object is what makes selectIsEdited true.
        function changeTabs(label: string, edit: (tabs: PosMenuTab[]) => PosMenuTab[]) {
          const layout = get().edittingLayoutSettings;
          change(label, { edittingLayoutSettings: { ...layout, tabs: edit(layout.tabs) } });
        }

        // Does nothing without an active tab, so tile actions need no check of their own.
        function changeTiles(label: string, edit: (tiles: MenuLayoutItem[]) => MenuLayoutItem[]) {
          const active = selectActiveTab(get());
          if (active) changeTabs(label, (tabs) => replaceTab(tabs, { ...active, items: edit(active.items) }));
        }

        return {
          ...beginWith(stored),
          filterText: "",
          selectedPanelView: "All",
          isSubmitting: false,

          onInitSettings(layout) {
            if (!selectIsEdited(get())) change("onInitSettings", beginWith(layout));
          },
          // Unlike onInitSettings, this drops edits that were not saved.
          onResetLayoutSettings: (layout) => change("onResetLayoutSettings", beginWith(layout)),
          // The new tab goes last, and the active tab stays what it was.
          onAddTab: () =>
            changeTabs("onAddTab", (tabs) => [
              ...tabs,
              { tabId: createRandomId(), title: i18next.t("NewTab"), color: "white", items: [] },
            ]),
          onTabClicked: (activeTab) => change("onTabClicked", { activeTab }),
          onUpdateTab: (tab) => changeTabs("onUpdateTab", (tabs) => replaceTab(tabs, tab)),
          // The neighbour is looked up in the list as it was before the deletion, so place + 1 is
          // the tab to the right. Of A, B, C, deleting B (place 1) activates C; deleting C (place
          // 2) finds nothing at 3 and falls back to B at 1; deleting a lone A leaves undefined.
          onDeleteTab(tabId) {
            const { tabs } = get().edittingLayoutSettings;
            const place = tabs.findIndex((tab) => tab.tabId === tabId);
            changeTabs("onDeleteTab", () => tabs.filter((tab) => tab.tabId !== tabId));
            get().onTabClicked((tabs[place + 1] ?? tabs[place - 1])?.tabId);
          },
          onMoveTab: (from, to) => changeTabs("onMoveTab", (tabs) => arrayMove(tabs, from, to)),
          // With the tiles A, B, C, moving from 0 to 2 gives B, C, A.
          onMoveCatalogueItem: (from, to) =>
            changeTiles("onMoveCatalogueItem", (tiles) => arrayMove(tiles, from, to)),
          // An id stands once in a tab, since tiles are found and removed by it. The same item may
          // still be in another tab.
          onCatalogueItemAdd: (tile) =>
            changeTiles("onCatalogueItemAdd", (tiles) =>
              tiles.some(({ id }) => id === tile.id) ? tiles : [...tiles, tile],
            ),
          onCatalogueItemRemoved: (id) =>
            changeTiles("onCatalogueItemRemoved", (tiles) => tiles.filter((tile) => tile.id !== id)),
          onFilterTextChange: (filterText) => change("onFilterTextChange", { filterText }),
          onSelectedPanelViewChange: (selectedPanelView) =>
            change("onSelectedPanelViewChange", { selectedPanelView }),

          // Both layouts are taken before the write starts, so later edits cannot slip into what
          // is sent. No await stands between the check of isSubmitting and setting it, so two
          // presses in a row lead to one write. If the write rejects, the edits stay and the
          // caller gets the rejection.
          async onLayoutSettingsSaved(write) {
            const { edittingLayoutSettings: sent, uneditedLayout: before, isSubmitting } = get();
            if (isSubmitting) return false;
            change("onLayoutSettingsSaved/start", { isSubmitting: true });
            try {
              // The writer calls this with the layout as it finds it. The stored layout gets its
              // ids and item lists first, because the join matches by them; then the difference
              // between before and sent is laid over it.
              const saved = await write((layout) => {
                const stored = prepareForEditing(layout);
                return prepareForSaving({ ...stored, ...joinEdit(before, sent, LAYOUT_JOINS)(stored) });
              });
              // What was edited meanwhile stays, and waits for the next save.
              const isSaved = get().edittingLayoutSettings === sent;
              // Without further edits the store starts afresh from the saved layout, which also
              // activates its first tab. Otherwise just the baseline moves to what was sent, so
              // the next save carries the later edits alone.
              change("onLayoutSettingsSaved/result", isSaved ? beginWith(saved) : { uneditedLayout: sent });
              return true;
            } finally {
              // In the finally block, so a failed write does not block later saves.
              change("onLayoutSettingsSaved/end", { isSubmitting: false });
            }
          },
        };
      },
      { name: "Edit-pos-menu-store", enabled: DEVTOOLS_ENABLED },
    ),
  );

/**
 * Both fields must get the same object: two separate calls of prepareForEditing would look like an
 * edit from the start.
 */
function beginWith(stored: PosMenuLayout | undefined) {
  const layout = prepareForEditing(stored);
  return { edittingLayoutSettings: layout, uneditedLayout: layout, activeTab: layout.tabs[0]?.tabId };
}

/**
 * A function rather than a constant, so the titles are translated when the layout is made.
 */
const createDefaultLayout = (): PosMenuLayout => ({
  tabs: [1, 2, 3].map((number) => ({ tabId: "", title: `${i18next.t("Tab")} ${number}` })),
});

/** A tab without an id goes by its place, which gives it the same one on every device. */
function prepareForEditing(stored: PosMenuLayout | undefined): EditedLayout {
  // The default stands in for a layout that is missing altogether; one that is stored without tabs
  // opens with none.
  const layout = stored ?? createDefaultLayout();
  // The second tab, at place 1, becomes tab-2 if it has no id.
  const tabs = (layout.tabs ?? []).map((tab, place) => ({
    ...tab,
    tabId: tab.tabId || `tab-${place + 1}`,
    items: tab.items ?? [],
  }));
  return { ...layout, tabs };
}

/**
 * Tiles are rebuilt from four named fields, so a new tile field must be added here or it is lost
 * on saving. Colour and title are left out when they hold nothing.
 */
const prepareForSaving = (layout: EditedLayout): PosMenuLayout => ({
  ...layout,
  tabs: layout.tabs.map((tab) => ({
    ...tab,
    items: tab.items.map(({ id, color, type, title }) => ({
      id,
      type,
      ...(color && { color }),
      ...(title && { title }),
    })),
  })),
});

/**
 * Keeps the order and the other tab objects; an id that matches no tab changes nothing.
 */
const replaceTab = (tabs: PosMenuTab[], next: PosMenuTab) =>
  tabs.map((tab) => (tab.tabId === next.tabId ? next : tab));
