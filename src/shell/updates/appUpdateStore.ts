import { createStore } from "zustand/vanilla";

interface AppUpdate {
  updateAvailable: boolean;
  /** The running version is too old to go on with. */
  updateRequired: boolean;
  currentVersion: string;
  latestVersion: string;
  isChecking: boolean;
  /** The person agreed to it on a page with unsaved edits. */
  startsWithNextPage: boolean;
}

/** Whether there is a newer version: of the phone app inside the phone shell, else of the dashboard. */
export const appUpdateStore = createStore<AppUpdate>(() => ({
  updateAvailable: false,
  updateRequired: false,
  currentVersion: "",
  latestVersion: "",
  isChecking: false,
  startsWithNextPage: false,
}));
