/*
 * Joins the session's data, the app store and the device's preferences into the one value that
 * AppContext hands down. A loaded session first passes through the store's
 * handleInitialDataReload, and only then do its user, business and branches reach the pages. That
 * step waits until the store has been restored. The smaller hooks take their ids from the judged
 * session, so these are undefined until there is one.
 */
import i18next from "i18next";
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useState } from "react";
import { useNavigate } from "react-router";
import { useStore } from "zustand";
import { shallow } from "zustand/shallow";
import { useAssetSessionCookie } from "../assets/useAssetSessionCookie.ts";
import { useAuth } from "../auth/AuthContext.ts";
import { joinSignOut } from "../auth/signOutSteps.ts";
import { useTessaroScreenBreakpoint } from "../device/useTessaroScreenBreakpoint.ts";
import { isAuthError } from "../identity/identityErrors.ts";
import type { DevicePreferences } from "../preferences/DevicePreferences.ts";
import { switchLanguage } from "../preferences/switchLanguage.ts";
import { useDevicePreferences } from "../preferences/useDevicePreferences.ts";
import { readLocalItem } from "../storage/localItems.ts";
import { AppContext, type AppContextValue } from "./AppContext.ts";
import { createAppStore, stopKeeping } from "./store/createAppStore.ts";
import { useErrorReportingUser } from "./useErrorReportingUser.ts";
import { useFreshDays } from "./useFreshDays.ts";
import { useFreshRights } from "./useFreshRights.ts";
import { useSessionData } from "./useSessionData.ts";
import { useStaffOverride } from "./useStaffOverride.ts";

export interface AppContextProviderProps {
  children: ReactNode;
}

/** Stands around every signed-in page: loads the session, judges it, and hands both down. */
export function AppContextProvider({ children }: AppContextProviderProps) {
  const navigate = useNavigate();
  // Made once, in the state's initializer: a later render must not replace the store that pages
  // already subscribe to.
  const [appStore] = useState(() => createAppStore({ navigate }));
  const [sessionId] = useState(readSessionId);
  useEffect(() => joinSignOut({ stop: () => stopKeeping(appStore) }), [appStore]);

  const { authStore, cognitoUser = null } = useAuth();
  // Both halves are needed: the business id decides which session is loaded, the member goes into
  // judging it.
  const { overwritingBusinessId, overwritingMember } = useStaffOverride(appStore);
  const {
    session,
    isLoading,
    isError,
    error,
    refetch,
    updateUser,
    updateBusiness,
    updateBranch,
    removeBranch,
  } = useSessionData({ overwritingBusinessId });
  // Looks at the error itself and not at isError, so the sign-in is also checked when a failure is
  // not shown to the pages.
  useEffect(() => {
    if (isAuthError(error)) void authStore.getState().onCheckExistingSession();
  }, [error, authStore]);

  useFreshRights();

  // Pages get a session together with its branch and rights, never with those of the one before.
  const isRestored = useStore(appStore, (state) => state.isRestored);
  // Called for its effect on the store; the session comes back as it was, or undefined if there is
  // none. A new session or another overwritingMember makes a new judge, which sets off the layout
  // effect below.
  const judge = useCallback(() => {
    if (session) appStore.getState().handleInitialDataReload({ ...session, overwritingMember });
    return session;
  }, [appStore, session, overwritingMember]);
  // What the last visit has left is in the first picture.
  const [judged, setJudged] = useState(isRestored ? judge : undefined);
  // A layout effect, so the store and the judged session change before the browser paints. After a
  // start from a restored store it judges the same session a second time, so
  // handleInitialDataReload must bear being repeated.
  useLayoutEffect(() => {
    if (isRestored) setJudged(judge());
  }, [isRestored, judge]);
  const { user, business = null, branches = null } = judged ?? {};
  useFreshDays(business);

  const { preferences, getPreferences, updatePreferences } = useDevicePreferences({
    businessId: user?.businessId,
    userId: user?.userId,
  });
  useChosenLanguage(preferences);
  useErrorReportingUser({
    userId: user?.userId,
    businessId: business?.businessId,
    email: cognitoUser?.email,
  });
  useAssetSessionCookie(business?.businessId);

  const { screenSize, isSmallScreen, isTouchScreen } = useTessaroScreenBreakpoint();
  // Both conditions count: a narrow window on a device without touch is not locked.
  usePortraitLock(isSmallScreen && isTouchScreen);

  // Loading lasts until judging is done: with isLoading false, a session present and judged still
  // undefined, the pages are told true.
  const value = useUnchanged<AppContextValue>({
    appStore,
    screenSize,
    isTouchScreen,
    isTessaroMobile: isSmallScreen,
    sessionId,
    isLoading: isLoading || (session !== undefined && judged === undefined),
    isError,
    error: isError ? error : null,
    currUser: user,
    user,
    cognitoUser,
    business,
    branches,
    updateUser,
    updateBusiness,
    updateBranch,
    removeBranch,
    refreshInitial: refetch,
    devicePreferences: preferences,
    getDevicePreferences: getPreferences,
    updateDevicePreferences: updatePreferences,
  });
  return <AppContext value={value}>{children}</AppContext>;
}

/**
 * The fallback is made from the clock and not stored here; the state that calls this keeps it the
 * same while the provider stays mounted.
 */
const readSessionId = () => readLocalItem("localStorageSessionId") ?? `sess_${Date.now()}`;

/** Hundreds of readers hang on this value: it is a new one only when something in it has changed. */
function useUnchanged<Value extends object>(next: Value): Value {
  // The comparison goes entry by entry and by identity, so each function and object passed in must
  // stay the same between renders. One made afresh on every render would differ each time, and
  // setting state while rendering would repeat until React gives up with an error.
  const [value, setValue] = useState(next);
  if (shallow(value, next)) return value;
  setValue(next);
  return next;
}

/** The interface follows the preferences when a newer copy of them arrives, but not their defaults. */
function useChosenLanguage({ locale, updatedAt }: DevicePreferences) {
  const isChosen = updatedAt > 0;
  // Runs when the locale changes, not when i18next does, so a language switched elsewhere stays
  // until then.
  useEffect(() => {
    if (isChosen && locale !== i18next.language) switchLanguage(locale);
  }, [isChosen, locale]);
}

/** Phones stay upright, where the browser lets the page decide. */
function usePortraitLock(isPhone: boolean) {
  useEffect(() => {
    const orientation = screen.orientation as { lock?: (to: "portrait") => Promise<void> } | undefined;
    // Either orientation or lock may be absent, and browsers may reject the lock, for example
    // outside full screen; the page then simply goes on turning.
    if (isPhone) orientation?.lock?.("portrait").catch(() => {});
  }, [isPhone]);
}
