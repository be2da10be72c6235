// What the builder shows. What it edits is in its form.
import { createStore } from "zustand";
import { devtools, persist } from "zustand/middleware";
import { DEVTOOLS_ENABLED } from "../../../../core/configuration/buildFlags.ts";
import { keepStoreIn } from "../../../../core/storage/keepStoreIn.ts";
import { findWidget, isPanelId, listWidgetIds, PAGE_TYPE, PANEL_ID } from "../pageConfig.ts";
import { BUILDER_RECORD_VERSION, createPanelUrlStorage } from "./createPanelUrlStorage.ts";
import { getPreviewConfig, type Orientation, type PreviewDevice, type ScreenSize } from "./PREVIEW_DEVICE.ts";

/** The dialogs that panels open. */
export type BuilderModalId =
  | "bookingPolicy"
  | "dataPrivacyNotice"
  | "onlinePaymentSettings"
  | "onlineDepositSettings"
  | "appreciationMessage"
  | "gallerySettings"
  | "staffProfile";

/**
 * The part that outlives a reload. `pickKept` has to name each of these fields, because it decides
 * what is written; all other fields start from `INITIAL` in a new store.
 */
interface KeptState {
  visibleBookingWidgets: string[];
  visiblePaymentWidgets: string[];
  language: string;
  panelId: PANEL_ID;
}

interface Fields extends KeptState {
  /**
   * Also decides which of the two widget lists `onWidgetAdded` and `onWidgetRemoved` edit.
   */
  pageType: PAGE_TYPE;
  /** On small screens the panel is in a drawer. */
  isDrawerOpen: boolean;
  activeModal: BuilderModalId | null;
  screenSize: ScreenSize;
  /** Of the tablet. */
  orientation: Orientation;
  zoom: number;
  /** The mini-site itself stands in the canvas's place. */
  isPreviewMode: boolean;
  activeWidgetId: string | null;
  selectedMemberId: string | null;
  selectedGalleryId: string | null;
  /** Puts the canvas back to its place and scale. */
  resetTransform: (() => void) | null;
}

/**
 * The actions reach the state through `set` and `get` and not through `this`, so they can be taken
 * off the state and passed on as plain handlers.
 */
export interface MiniprogramCustomisationState extends Fields {
  onPageTypeChanged(pageType: PAGE_TYPE): void;
  onWidgetAdded(widgetId: string): void;
  onWidgetRemoved(widgetId: string): void;
  onPanelIdChanged(panelId: PANEL_ID): void;
  /** This and the next three open a panel, or go back to the first one if it is open already. */
  onWidgetClicked(widgetId: string): void;
  onWidgetEditClicked(widgetId: string): void;
  onAddWidgetClicked(): void;
  onPageSettingsClicked(): void;
  onHomeClicked(): void;
  onDrawerOpenChanged(isDrawerOpen: boolean): void;
  onLanguageChanged(language: string): void;
  onActiveModalChanged(activeModal: BuilderModalId | null): void;
  onSelectedMemberIdChanged(selectedMemberId: string | null): void;
  onSelectedGalleryIdChanged(selectedGalleryId: string | null): void;
  onScreenSizeChanged(screenSize: ScreenSize): void;
  onOrientationChanged(orientation: Orientation): void;
  onZoomChanged(zoom: number): void;
  onActiveWidgetIdChanged(activeWidgetId: string | null): void;
  /**
   * Stores the function itself. It travels inside an object of fields, so `set` does not take it
   * for an updater and call it.
   */
  onResetTransformChanged(resetTransform: (() => void) | null): void;
  setIsPreviewMode(isPreviewMode: boolean): void;
  handleRecenter(): void;
  getPreviewConfig(): PreviewDevice;
}

export type MiniprogramCustomisationStore = ReturnType<typeof createMiniprogramCustomisationStore>;

/**
 * The type leaves out the kept fields, so a field added to `Fields` alone has to get its start
 * value here, and one added to `KeptState` gets it in `pickKept`.
 */
const INITIAL: Omit<Fields, keyof KeptState> = {
  pageType: PAGE_TYPE.LANDING,
  isDrawerOpen: false,
  activeModal: null,
  screenSize: "mobile",
  orientation: "portrait",
  zoom: 1,
  isPreviewMode: false,
  activeWidgetId: null,
  selectedMemberId: null,
  selectedGalleryId: null,
  resetTransform: null,
};

/**
 * Fills what is absent, for the first state as well as for the record. An empty list is not
 * absent: a page whose widgets were all removed stays empty. A panel id that is unknown becomes
 * the home panel, so `{ language: "ms", panelId: "xyz" }` gives "ms", the home panel and both full
 * lists.
 */
const pickKept = (state: Partial<KeptState>): KeptState => ({
  visibleBookingWidgets: state.visibleBookingWidgets ?? listWidgetIds("booking-widget"),
  visiblePaymentWidgets: state.visiblePaymentWidgets ?? listWidgetIds("payment-widget"),
  language: state.language ?? "en",
  panelId: isPanelId(state.panelId) ? state.panelId : PANEL_ID.HOME,
});

/**
 * The key of the record on the device. Under another key, what was kept so far would no longer be
 * found.
 */
const RECORD = "orvella-miniprogram-customisation-storage";

/**
 * Each call makes a separate store. `persist` asks its storage for the record during creation, and
 * a panel named in the address replaces the recorded one there, so the address has to be right
 * before this is called.
 */
export const createMiniprogramCustomisationStore = () =>
  createStore<MiniprogramCustomisationState>()(
    devtools(
      persist(
        (set, get) => {
          // The `false` makes `set` merge the fields into the state; replacing it would drop the
          // actions. The label is the action's name in the developer tools.
          const change = (label: string, fields: Partial<Fields>) => void set(fields, false, label);
          // Makes the action for a single field. `Field` ties the value to that field's type, so
          // `put("…", "zoom")` takes only a number.
          const put =
            <Field extends keyof Fields>(label: string, field: Field) =>
            (value: Fields[Field]) =>
              change(label, { [field]: value });

          // Opens the drawer in any case. With "carousel" open, the target "carousel" leads to the
          // home panel and "header" leads to "header"; without a target the panel stays as it is.
          function openPanel(label: string, target: PANEL_ID | undefined) {
            const panelId = target === get().panelId ? PANEL_ID.HOME : target;
            // Spreading `undefined` adds nothing. Writing `panelId: undefined` instead would wipe
            // out the open panel.
            change(label, { isDrawerOpen: true, ...(panelId && { panelId }) });
          }

          /** The widgets of the page that shows. */
          function changeWidgets(label: string, edit: (ids: string[]) => string[], fields?: Partial<Fields>) {
            // Read at the time of the call, so an action taken off the state earlier still edits
            // the page that shows now.
            const { pageType } = get();
            // Any page type other than the landing page falls to the payment list.
            const list = pageType === PAGE_TYPE.LANDING ? "visibleBookingWidgets" : "visiblePaymentWidgets";
            // The list and the extra fields go into one `set`, so subscribers don't see a removed
            // widget with its panel still open.
            change(label, { ...fields, [list]: edit(get()[list]) });
          }

          return {
            ...INITIAL,
            ...pickKept({}),
            onPageTypeChanged: put("onPageTypeChanged", "pageType"),
            // The set keeps the first place of an id: adding "a" to ["a", "b"] leaves the list as
            // it is, while a new id goes to the end.
            onWidgetAdded: (widgetId) =>
              changeWidgets("onWidgetAdded", (ids) => [...new Set([...ids, widgetId])]),
            onWidgetRemoved(widgetId) {
              // An id that `findWidget` does not know gives `undefined` here, which matches no
              // open panel, so the panel stays.
              const isDescribed = findWidget(widgetId)?.descriptionPanelId === get().panelId;
              changeWidgets(
                "onWidgetRemoved",
                (ids) => ids.filter((id) => id !== widgetId),
                isDescribed ? { panelId: PANEL_ID.HOME } : {},
              );
            },
            onPanelIdChanged: put("onSettingViewChanged", "panelId"),
            // The description panel comes first and the settings panel only stands in for it,
            // whereas `onWidgetEditClicked` goes straight to the settings panel.
            onWidgetClicked(widgetId) {
              const widget = findWidget(widgetId);
              openPanel("onWidgetClicked", widget?.descriptionPanelId ?? widget?.settingsPanelId);
            },
            onWidgetEditClicked: (widgetId) =>
              openPanel("onWidgetEditClicked", findWidget(widgetId)?.settingsPanelId),
            onAddWidgetClicked: () => openPanel("onAddWidgetClicked", PANEL_ID.WIDGET_SELECTION),
            onPageSettingsClicked: () => openPanel("onPageSettingsClicked", PANEL_ID.BOOKING_SETTINGS),
            onHomeClicked: () => change("onHomeClicked", { panelId: PANEL_ID.HOME, isDrawerOpen: false }),
            // Closing also returns to the home panel, so the address no longer names the panel
            // that was closed. Opening leaves the panel as it is.
            onDrawerOpenChanged: (isDrawerOpen) =>
              change("onDrawerOpenChanged", {
                isDrawerOpen,
                ...(!isDrawerOpen && { panelId: PANEL_ID.HOME }),
              }),
            onLanguageChanged: put("onLanguageChanged", "language"),
            onActiveModalChanged: put("onActiveModalChanged", "activeModal"),
            onSelectedMemberIdChanged: put("onSelectedMemberIdChanged", "selectedMemberId"),
            onSelectedGalleryIdChanged: put("onSelectedGalleryIdChanged", "selectedGalleryId"),
            onScreenSizeChanged: put("onScreenSizeChanged", "screenSize"),
            onOrientationChanged: put("onOrientationChanged", "orientation"),
            onZoomChanged: put("onZoomChanged", "zoom"),
            onActiveWidgetIdChanged: put("onActiveWidgetIdChanged", "activeWidgetId"),
            onResetTransformChanged: put("onResetTransformChanged", "resetTransform"),
            setIsPreviewMode: put("setIsPreviewMode", "isPreviewMode"),
            // Does nothing as long as no reset function has been handed in through
            // `onResetTransformChanged`.
            handleRecenter: () => get().resetTransform?.(),
            // The inner name is the imported function, not this method, so there is no recursion.
            // It gets the state of the moment and has to be called again after a change.
            getPreviewConfig: () => getPreviewConfig(get()),
          };
        },
        {
          name: RECORD,
          version: BUILDER_RECORD_VERSION,
          storage: keepStoreIn(createPanelUrlStorage(), BUILDER_RECORD_VERSION, pickKept),
          // Runs on every change of state and keeps the actions, `resetTransform` and the passing
          // fields out of the record.
          partialize: (state) => pickKept(state),
        },
      ),
      { name: "Orvella-Tessaro-MiniprogramCustomisation-Store", enabled: DEVTOOLS_ENABLED },
    ),
  );
