// Who is signed in on this device, from the start of the page to the sign-out.
import { replaceEqualDeep } from "@tanstack/react-query";
import { ROUTES } from "../../addresses/ROUTES.ts";
import { getAuthHeaders } from "../../identity/getAuthHeaders.ts";
import { type IdentityUser, readIdentityUser } from "../../identity/IdentityUser.ts";
import { IDENTITY_ERROR, isAuthError, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import type { IdentityEvent } from "../../identity/identityEvents.ts";
import { logger } from "../../logging/logger.ts";
import { callLogout } from "../../services/callLogout.ts";
import { sleep } from "../../values/sleep.ts";
import { forgetPerson } from "../calls/forgetPerson.ts";
import { noteLeaving, revokeSignIn } from "../leftSignIn.ts";
import { hasSignedInSince, readSignIn } from "../readSignIn.ts";
import { sendBeforeSignOut, stopBeforeSignOut, unlinkBeforeSignOut } from "../signOutSteps.ts";
import type { AuthToast, AuthTools } from "./AuthTools.ts";
import { showToast } from "./showToast.ts";

/** A dead connection keeps nobody signed in: each step that needs one gets this long. */
const STEP_LIMIT_MS = 5000;

export function createSessionActions(tools: AuthTools) {
  const { get, change, navigate, queryClient, restored } = tools;

  function restore(label: string, found: IdentityUser) {
    // Mostly it is who was here last, and nothing has to be drawn again.
    const user = replaceEqualDeep(get().user, found);
    change(label, (state) => {
      state.signedIn = true;
      state.user = user;
    });
  }

  async function endSession(label: string, isLeft: boolean, signIn = readSignIn()): Promise<void> {
    if (!hasSignedInSince(signIn)) unlinkBeforeSignOut();
    stopBeforeSignOut();
    change(label, (state) => {
      state.endedSession = { isLeft, userId: state.user?.userId };
      state.isSignOutLoading = false;
      state.signedIn = false;
      state.user = null;
    });
    // In the next task the screens are gone; before, they would ask for everything again.
    await sleep(0);
    await forgetPerson(queryClient, signIn);
  }

  return {
    onToastAdded(toast: AuthToast): void {
      change("onToastAdded", (state) => void state.toasts.push(toast));
    },

    onToastDismissed(toastId: string): void {
      change("onToastDismissed", (state) => {
        state.toasts = state.toasts.filter((toast) => toast.toastId !== toastId);
      });
    },

    /** Only the identity provider's word ends the session of the last visit, not a missing connection. */
    async onCheckExistingSession(): Promise<void> {
      await restored;
      const signIn = readSignIn();
      const { user, isSignOutLoading: isLeaving } = get();
      // Another tab has signed out, and somebody else may be here by now: this person's pages go at once.
      if (user?.username && signIn?.startsWith(`${user.username} `) === false) {
        await endSession("handleCheckExistingSession/replaced", isLeaving, "");
      }
      try {
        restore("handleCheckExistingSession/restored", await readIdentityUser());
      } catch (failure) {
        const isOver = isAuthError(failure) || isIdentityErrorNamed(failure, IDENTITY_ERROR.UserNotFound);
        if (isOver && get().signedIn) {
          await endSession("handleCheckExistingSession/expired", isLeaving, signIn);
        }
      }
    },

    async onAuthHubEvent({ event, data }: IdentityEvent): Promise<void> {
      if (event === "signInWithRedirect") {
        try {
          restore("handleAuthHubEvent/signInWithRedirect", await readIdentityUser());
        } catch (failure) {
          logger.error("❌ Error handling OAuth callback:", failure);
          showToast(tools, "handleAuthHubEvent/signInWithRedirect/error", "oauth-callback-error");
        }
      } else if (event === "signInWithRedirect_failure") {
        logger.error("❌ OAuth sign-in failed", { extra: { data } });
        showToast(tools, "handleAuthHubEvent/signInWithRedirect_failure", "oauth-failure");
      } else if (event === "tokenRefresh_failure") {
        logger.error("❌ Token refresh failed");
      }
    },

    onUserUpdated(user: IdentityUser): void {
      change("onUserUpdated", (state) => {
        state.user = user;
      });
    },

    async onSignOutClicked(): Promise<void> {
      noteLeaving();
      change("signOutLoading", (state) => {
        state.isSignOutLoading = true;
      });
      // Made before the tokens go, and used once everything else has been sent.
      const headers = getAuthHeaders();
      await atMost(STEP_LIMIT_MS, Promise.allSettled([headers, sendBeforeSignOut()]));
      const businessId = get().user?.["custom:businessId"];
      if (businessId) void callLogout(businessId, headers);
      await atMost(STEP_LIMIT_MS, leaveProvider());
      await endSession("signOut", true);
    },

    /** For whoever has ended the session at the provider. */
    async onClearAuthState(): Promise<void> {
      logger.info("Clearing auth state (user already logged out)");
      await endSession("clearAuthState", true);
    },

    onForgetPasswordClicked: () => navigate(ROUTES.AUTH_FORGET_PASSWORD),
    onBackToLoginClicked: () => navigate(ROUTES.AUTH_SIGN_IN),
    onLoginWithOTPClicked: () => navigate(ROUTES.AUTH_OTP),
  };
}

async function leaveProvider(): Promise<void> {
  try {
    // In the next task the account service has its call, for which the tokens have to count.
    await sleep(0);
    await revokeSignIn();
    const { signOut } = await import("../../identity/identityClient.ts");
    await signOut();
  } catch (failure) {
    logger.warn("SignOut API call failed, continuing with state cleanup", failure);
  }
}

const atMost = (milliseconds: number, work: Promise<unknown>) => Promise.race([work, sleep(milliseconds)]);
