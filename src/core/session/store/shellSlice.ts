// Where the person is in the menus, and what is open around the page.
import { ROUTES } from "../../addresses/ROUTES.ts";
import { APP_MODAL } from "./APP_MODAL.ts";
import type { SliceTools } from "./SliceTools.ts";

export interface ShellData {
  /** A message for the whole app. */
  appWideErrors: string | null;
  isSideNavOpen: boolean;
  /** The tree that the side navigation and the phone's drawer show. */
  sideNavView: "main" | "settings";
  /** Menu entries are named by their path. */
  expandedMenuItem: string | null;
  isQuickControlsExpanded: boolean;
  isBottomNavOpen: boolean;
  selectedBottomNavGroup: string | null;
  selectedBottomNavSubGroup: string | null;
  helpSearchText: string;
  openedModal: Record<APP_MODAL, boolean>;
}

/** Whether the caller is to open a page now. */
type NavAnswer = { shouldNavigate: true; path: string } | { shouldNavigate: false; path: null };

const STAY: NavAnswer = { shouldNavigate: false, path: null };

/**
 * Built from the keys of APP_MODAL, so a newly added modal starts as closed without an entry here.
 */
const ALL_CLOSED = Object.fromEntries(
  Object.keys(APP_MODAL).map((id) => [id, false]),
) as ShellData["openedModal"];

const START: ShellData = {
  appWideErrors: null,
  isSideNavOpen: false,
  sideNavView: "main",
  expandedMenuItem: null,
  isQuickControlsExpanded: false,
  isBottomNavOpen: false,
  selectedBottomNavGroup: null,
  selectedBottomNavSubGroup: null,
  helpSearchText: "",
  openedModal: ALL_CLOSED,
};

export function shellSlice({ get, change }: SliceTools<ShellData>) {
  // Makes the action that writes one field and labels the change with its name:
  // setterOf("isSideNavOpen")(true) writes { isSideNavOpen: true } under "app/isSideNavOpen". The
  // cast is needed because TypeScript types a computed generic key too loosely.
  const setterOf =
    <Field extends keyof ShellData>(field: Field) =>
    (value: ShellData[Field]) =>
      change(`app/${field}`, { [field]: value } as Pick<ShellData, Field>);

  return {
    ...START,
    // The copy keeps the other modals' entries; a change is merged at the top level, so a bare {
    // [id]: isOpen } would wipe them out.
    setOpenedModal: (id: APP_MODAL, isOpen: boolean) =>
      change("app/setOpenedModal", ({ openedModal }) => ({ openedModal: { ...openedModal, [id]: isOpen } })),

    onIsSideNavOpenUpdated: setterOf("isSideNavOpen"),
    onSideNavViewUpdated: setterOf("sideNavView"),
    onIsBottomNavOpenUpdated: setterOf("isBottomNavOpen"),
    setSelectedBottomNavGroup: setterOf("selectedBottomNavGroup"),
    setSelectedBottomNavSubGroup: setterOf("selectedBottomNavSubGroup"),
    onHelpSearchTextChanged: setterOf("helpSearchText"),

    /** One group is unfolded at a time. */
    onExpandedMenuItemToggle: (path: string) =>
      change("app/onExpandedMenuItemToggle", ({ expandedMenuItem }) => ({
        expandedMenuItem: expandedMenuItem === path ? null : path,
      })),

    onQuickControlsExpandedToggle: () =>
      change("app/onQuickControlsExpandedToggle", (state) => ({
        isQuickControlsExpanded: !state.isQuickControlsExpanded,
      })),

    onSideNavTileClicked({ navItem, isNavGroup }: { navItem?: string; isNavGroup: boolean }): NavAnswer {
      // A collapsed side navigation opens for a group but is not closed by a second click. The
      // answer does not depend on this, so a group with a path of its own opens both the
      // navigation and its page.
      if (isNavGroup && !get().isSideNavOpen) change("app/onSideNavTileClicked", { isSideNavOpen: true });
      return navItem ? { shouldNavigate: true, path: navItem } : STAY;
    },

    onBottomNavTileClicked(path: string, isGroup: boolean): NavAnswer {
      // Tested before isGroup, so the settings tile switches the tree whatever the caller passes.
      if (path === ROUTES.SETTINGS) {
        change("app/onBottomNavTileClicked", { selectedBottomNavGroup: path, sideNavView: "settings" });
        return STAY;
      }
      if (isGroup) {
        change("app/onBottomNavTileClicked", { selectedBottomNavGroup: path });
        return STAY;
      }
      // A page closes the bottom navigation, while the two cases above leave it open for a further
      // choice. The selected group stays: after /payments as a group, /payments/all closes the
      // navigation with /payments still selected.
      change("app/onBottomNavTileClicked", { isBottomNavOpen: false });
      return { shouldNavigate: true, path };
    },
  };
}
