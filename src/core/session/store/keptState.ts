// What of the app store outlives a restart, and how it is stored.
import type { StateStorage } from "zustand/middleware";
import { isNativeRuntime } from "../../device/phoneShell.ts";
import { findEnteredBusiness } from "../../permissions/BusinessOverrideForm.ts";
import { keepStoreIn } from "../../storage/keepStoreIn.ts";
import { readLocalItem } from "../../storage/localItems.ts";
import { firstPictureStorage } from "../../storage/persistStorage.ts";
import { readTabItem, removeTabItem, saveTabItem } from "../../storage/tabItems.ts";
import { nowInSeconds } from "../../time/nowInSeconds.ts";
import type { SessionState } from "./sessionSlice.ts";
import type { ShellData } from "./shellSlice.ts";

export const KEPT_VERSION = 1;

const KEPT = [
  "overwriteModalForm",
  "tags",
  "currBranch",
  "timeZone",
  "errorReportingMeta",
  "isSideNavOpen",
] as const;

type KeptState = Pick<SessionState & ShellData, (typeof KEPT)[number]>;

export const pickKept = (state: KeptState) =>
  Object.fromEntries(KEPT.map((name) => [name, state[name]])) as KeptState;

export const keepIn = (storage: StateStorage) => keepStoreIn(storage, KEPT_VERSION, readKept);

function readKept(state: KeptState): KeptState {
  const { overwriteModalForm: form } = state;
  const isEntered = findEnteredBusiness(form, nowInSeconds()) !== null;
  // Earlier versions stored the token, too.
  return { ...state, overwriteModalForm: form && isEntered ? { ...form, overwriteToken: "" } : null };
}

/** Each tab goes on as it was, and a new one begins with what was chosen last in any of them. */
export const tabStorage: StateStorage = {
  getItem: (name) => readTabItem(name) ?? firstPictureStorage.getItem(name),
  setItem(name, text) {
    const before = readTabItem(name);
    saveTabItem(name, text);
    // The phone shell has no second tab.
    const last = isNativeRuntime() ? null : readLocalItem(name);
    return firstPictureStorage.setItem(name, before && last ? layChoicesOver(last, before, text) : text);
  },
  removeItem(name) {
    removeTabItem(name);
    return firstPictureStorage.removeItem(name);
  },
};

/** What was chosen last in other tabs stays, but for what this one has just chosen. */
function layChoicesOver(last: string, before: string, text: string): string {
  try {
    const { state, version } = JSON.parse(text);
    const { state: earlier } = JSON.parse(before);
    const isChosen = ([name, value]: [string, unknown]) => nameChoice(value) !== nameChoice(earlier[name]);
    const chosen = Object.fromEntries(Object.entries(state).filter(isChosen));
    return JSON.stringify({ state: { ...JSON.parse(last).state, ...chosen }, version });
  } catch {
    return text;
  }
}

/** The record of a branch may change without anybody's choosing another one. */
const nameChoice = (value: unknown) => JSON.stringify(Object(value).branchId ?? value);
