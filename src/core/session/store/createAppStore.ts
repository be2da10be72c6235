import type { NavigateFunction } from "react-router";
import { devtools, persist, type StateStorage } from "zustand/middleware";
import { createStore } from "zustand/vanilla";
import { DEVTOOLS_ENABLED } from "../../configuration/buildFlags.ts";
import { logger } from "../../logging/logger.ts";
import { type DeviceData, deviceSlice } from "./deviceSlice.ts";
import { KEPT_VERSION, keepIn, pickKept, tabStorage } from "./keptState.ts";
import { type MessageData, messageSlice } from "./messageSlice.ts";
import type { SliceTools } from "./SliceTools.ts";
import { type SessionState, sessionSlice } from "./sessionSlice.ts";
import { type ShellData, shellSlice } from "./shellSlice.ts";
import { type TutorialData, tutorialSlice } from "./tutorialSlice.ts";

interface InitialProperties {
  navigate?: NavigateFunction;
}

const combineSlices = (
  tools: SliceTools<TutorialData & DeviceData & ShellData & SessionState & MessageData>,
) => ({
  ...tutorialSlice(tools),
  ...deviceSlice(tools),
  ...shellSlice(tools),
  ...sessionSlice(tools),
  ...messageSlice(tools),
});

export interface AppState extends InitialProperties, ReturnType<typeof combineSlices> {
  /** Whatever the last visit has left is there. */
  isRestored: boolean;
}

export type AppStore = ReturnType<typeof createAppStore>;

/** The one store of the signed-in session. */
export function createAppStore(initial: InitialProperties = {}, storage: StateStorage = tabStorage) {
  logger.info("Creating a new AppStore", { extra: { ...initial } });
  return createStore<AppState>()(
    devtools(
      persist(
        (set, get) => ({
          ...initial,
          isRestored: false,
          ...combineSlices({ get, change: (label, changes) => set(changes, false, label) }),
        }),
        {
          name: "app-persistent-store",
          version: KEPT_VERSION,
          storage: keepIn(storage),
          partialize: (state) => pickKept(state),
          merge: (stored, current) => ({ ...current, ...Object(stored), isRestored: true }),
        },
      ),
      { name: "App-store", enabled: DEVTOOLS_ENABLED },
    ),
  );
}

/** For a store that keeps nothing on the device, from the start or from now on. */
export const NO_STORAGE: StateStorage = { getItem: () => null, setItem() {}, removeItem() {} };

/** After this the store writes nothing back that the sign-out takes off the device. */
export const stopKeeping = (store: AppStore) => store.persist.setOptions({ storage: keepIn(NO_STORAGE) });
