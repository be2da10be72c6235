// What of the app store outlives a restart, and how it is stored.
import type { StateStorage } from "zustand/middleware";
import { findEnteredBusiness } from "../../permissions/BusinessOverrideForm.ts";
import { keepStoreIn } from "../../storage/keepStoreIn.ts";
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
