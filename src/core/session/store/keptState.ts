// What of the app store outlives a restart, and how it is stored.
import type { PersistStorage, StateStorage } from "zustand/middleware";
import { findEnteredBusiness } from "../../permissions/BusinessOverrideForm.ts";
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

export type KeptState = Pick<SessionState & ShellData, (typeof KEPT)[number]>;

export const pickKept = (state: KeptState) =>
  Object.fromEntries(KEPT.map((name) => [name, state[name]])) as KeptState;

/** Never fails: a record that cannot be read, or is of another version, is as good as none. */
export function keepIn(storage: StateStorage): PersistStorage<KeptState> {
  let written = "";
  return {
    getItem(name) {
      const text = storage.getItem(name);
      return text === null || typeof text === "string" ? restore(text) : Promise.resolve(text).then(restore);
    },
    // Most changes of the store concern nothing that is kept.
    setItem(name, value) {
      const text = JSON.stringify(value);
      if (text === written) return;
      written = text;
      return storage.setItem(name, text);
    },
    removeItem: (name) => storage.removeItem(name),
  };
}

function restore(text: string | null) {
  const state = readKept(text);
  return state && { state, version: KEPT_VERSION };
}

function readKept(text: string | null): KeptState | null {
  try {
    const { state, version } = JSON.parse(text ?? "{}") as { state?: KeptState; version?: number };
    if (!state || version !== KEPT_VERSION) return null;
    const { overwriteModalForm: form } = state;
    const isEntered = findEnteredBusiness(form, nowInSeconds()) !== null;
    // Earlier versions stored the token, too.
    return { ...state, overwriteModalForm: form && isEntered ? { ...form, overwriteToken: "" } : null };
  } catch {
    return null;
  }
}
