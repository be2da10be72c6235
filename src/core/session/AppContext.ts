import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { SCREEN_SIZE } from "../device/screenSize.ts";
import type { IdentityUser } from "../identity/IdentityUser.ts";
import type { useDevicePreferences } from "../preferences/useDevicePreferences.ts";
import { type AppState, type AppStore, createAppStore, NO_STORAGE } from "./store/createAppStore.ts";
import type { useSessionData } from "./useSessionData.ts";

type SessionData = ReturnType<typeof useSessionData>;
type Preferences = ReturnType<typeof useDevicePreferences>;

export interface AppContextValue
  extends Pick<SessionData, "updateUser" | "updateBusiness" | "updateBranch" | "removeBranch"> {
  appStore: AppStore;
  screenSize: SCREEN_SIZE;
  isTouchScreen: boolean;
  /** The screen is a small one. */
  isTessaroMobile: boolean;
  sessionId: string;
  /** Until the session is there and judged, nobody knows what may be shown. */
  isLoading: boolean;
  /** There is no session to show, not even one from before. */
  isError: boolean;
  error: Error | null;
  /** The signed-in member; both names mean the same record. */
  currUser: Member | undefined;
  user: Member | undefined;
  cognitoUser: IdentityUser | null;
  business: Business | null;
  branches: Branch[] | null;
  /** Loads the session anew. */
  refreshInitial: SessionData["refetch"];
  devicePreferences: Preferences["preferences"];
  getDevicePreferences: Preferences["getPreferences"];
  updateDevicePreferences: Preferences["updatePreferences"];
}

export const AppContext = createContext<AppContextValue | undefined>(undefined);

/** Outside the signed-in pages there is nothing but a store, which keeps nothing on the device. */
export const useAppContext = (): AppContextValue => useContext(AppContext) ?? openOutside();

/** Reads one thing of the app store, and is drawn again only when that changes. */
export const useAppStore = <Selected>(select: (state: AppState) => Selected): Selected =>
  useStore(useAppContext().appStore, select);

let outside: AppContextValue | undefined;

function openOutside(): AppContextValue {
  outside ??= { appStore: createAppStore({}, NO_STORAGE) } as AppContextValue;
  return outside;
}
