import { useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useEffect, useMemo, useState } from "react";
import { useNavigate } from "react-router";
import { useStore } from "zustand";
import { DEMO_DISABLED } from "../configuration/buildFlags.ts";
import { runWhenIdle } from "../device/runWhenIdle.ts";
import { followIdentityEvents } from "../identity/identityEvents.ts";
import { followRefusals } from "../services/refusals.ts";
import { AuthContext } from "./AuthContext.ts";
import { createAuthStore, type TessaroAuthStore } from "./createAuthStore.ts";
import { endLeftSignIn, LEFT_SIGN_IN_KEY } from "./leftSignIn.ts";
import { AUTH_STORAGE_KEY, mayBeSignedIn } from "./mayBeSignedIn.ts";

const UNAUTHORIZED = 401;

/** A session check that takes longer keeps nobody from the sign-in page. */
const LONGEST_CHECK_MS = 10_000;

/** By then a tab that signs out is done, or has been closed. */
const LONGEST_SIGN_OUT_MS = 12_000;

export interface AuthProviderProps {
  children: ReactNode;
}

export function AuthProvider({ children }: AuthProviderProps) {
  const navigate = useNavigate();
  const queryClient = useQueryClient();
  const [authStore] = useState(() =>
    createAuthStore({ navigate: (path) => void navigate(path), queryClient, isDemo: DEMO_DISABLED }),
  );
  const [isLoading, setIsLoading] = useState(() => !DEMO_DISABLED && mayBeSignedIn());
  const user = useStore(authStore, (state) => state.user);
  const signedIn = useStore(authStore, (state) => state.signedIn);

  useEffect(() => {
    const { onAuthHubEvent, onCheckExistingSession } = authStore.getState();
    const stopFollowing = followIdentityEvents(onAuthHubEvent);
    // Whoever signs out in one tab has left all of them; what the others show may be nobody's to see.
    const followOtherTabs = ({ key, newValue }: StorageEvent) => {
      if (key === AUTH_STORAGE_KEY) void onCheckExistingSession();
      // The tab in which somebody presses "Log out" may be closed before it is done.
      if (key === LEFT_SIGN_IN_KEY && newValue) {
        setTimeout(() => void endLeftSignIn().then(onCheckExistingSession), LONGEST_SIGN_OUT_MS);
      }
    };
    window.addEventListener("storage", followOtherTabs);
    // The browser may bring this page back as it was when somebody left it, however long ago.
    const followReturn = ({ persisted }: PageTransitionEvent) => {
      if (persisted) void onCheckExistingSession();
    };
    window.addEventListener("pageshow", followReturn);
    const stopDoubting = followRefusals(doubtSession(authStore));
    const finish = () => setIsLoading(false);
    const timer = setTimeout(finish, LONGEST_CHECK_MS);
    let isGone = false;
    const check = () => {
      // By then somebody else may be about to sign in, whom an ended session would take along.
      if (!isGone) void onCheckExistingSession().then(finish, finish);
    };
    // Whoever was signed in sees the dashboard meanwhile, and it comes first: the identity client is large. Without
    // anything to check, it need not come before the sign-in page either.
    if (authStore.getState().signedIn) runWhenIdle(check);
    else if (mayBeSignedIn()) check();
    return () => {
      isGone = true;
      clearTimeout(timer);
      window.removeEventListener("storage", followOtherTabs);
      window.removeEventListener("pageshow", followReturn);
      stopDoubting();
      stopFollowing();
    };
  }, [authStore]);

  const value = useMemo(
    () => ({ authStore, cognitoUser: user, isAuthenticated: signedIn && Boolean(user?.userId), isLoading }),
    [authStore, user, signedIn, isLoading],
  );
  return <AuthContext value={value}>{children}</AuthContext>;
}

/** A service that does not know the person any more has the session looked at, once for all calls that fail together. */
function doubtSession(authStore: TessaroAuthStore) {
  let isLooking = false;
  return (status: number) => {
    const { signedIn, isSignOutLoading, onCheckExistingSession } = authStore.getState();
    if (status !== UNAUTHORIZED || isLooking || !signedIn || isSignOutLoading) return;
    isLooking = true;
    void onCheckExistingSession().finally(() => {
      isLooking = false;
    });
  };
}
