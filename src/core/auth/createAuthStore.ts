/*
 * Builds the auth store: it starts signed out, takes its forms from restoreForms, and gets its
 * actions from makers that share one AuthTools object. Only signedIn and user are persisted; on
 * the way back readStoredSession checks them and they are laid over the fresh state. When that is
 * over the restored promise resolves, and the actions can wait for it through their tools.
 */
import type { QueryClient } from "@tanstack/react-query";
import { createJSONStorage, devtools, persist } from "zustand/middleware";
import { immer } from "zustand/middleware/immer";
import { createStore, type StoreApi } from "zustand/vanilla";
import { DEVTOOLS_ENABLED } from "../configuration/buildFlags.ts";
import { firstPictureStorage } from "../storage/persistStorage.ts";
import { restoreForms } from "./forms/waitingStep.ts";
import { AUTH_STORAGE_KEY } from "./mayBeSignedIn.ts";
import type { AuthData, AuthTools } from "./store/AuthTools.ts";
import { createConfirmationActions } from "./store/createConfirmationActions.ts";
import { createFormActions } from "./store/createFormActions.ts";
import { createJoinActions } from "./store/createJoinActions.ts";
import { createPasswordActions } from "./store/createPasswordActions.ts";
import { createSessionActions } from "./store/createSessionActions.ts";
import { createSignInActions } from "./store/createSignInActions.ts";
import { createSignUpActions } from "./store/createSignUpActions.ts";

/**
 * The makers are spread into one flat object, so action names must differ between them: of two
 * alike, the later would silently win.
 */
const createActions = (tools: AuthTools) => ({
  ...createFormActions(tools),
  ...createSessionActions(tools),
  ...createSignInActions(tools),
  ...createSignUpActions(tools),
  ...createConfirmationActions(tools),
  ...createJoinActions(tools),
  ...createPasswordActions(tools),
});

export type AuthState = AuthData & ReturnType<typeof createActions>;
export type TessaroAuthStore = StoreApi<AuthState>;

interface AuthStoreOptions {
  navigate(path: string): void;
  queryClient: QueryClient;
  isDemo: boolean;
  /**
   * Left out, it is location.assign, which loads the page afresh and so drops what is held in
   * memory.
   */
  openPage?(path: string): void;
}

/** Who is signed in, and every way in and out. */
export function createAuthStore({
  navigate,
  queryClient,
  isDemo,
  openPage = (path) => location.assign(path),
}: AuthStoreOptions): TessaroAuthStore {
  // The Promise constructor runs its callback at once, so this already holds the resolver when the
  // store below begins to rehydrate, even if the storage answers synchronously.
  let finishRestoring = () => {};
  const restored = new Promise<void>((resolve) => {
    finishRestoring = resolve;
  });

  return createStore<AuthState>()(
    devtools(
      persist(
        immer((set, get) => {
          // A recipe may alter the draft in place, thanks to immer. The false keeps the rest of
          // the state instead of replacing it, and the label names the action in the devtools.
          const change: AuthTools["change"] = (label, recipe) => set(recipe, false, label);
          const tools: AuthTools = { get, change, navigate, openPage, queryClient, restored };
          return {
            isDemo,
            signedIn: false,
            user: null,
            endedSession: null,
            toasts: [],
            isSignOutLoading: false,
            brochureLoading: false,
            ...restoreForms(),
            ...createActions(tools),
          };
        }),
        {
          name: AUTH_STORAGE_KEY,
          version: 2,
          storage: createJSONStorage(() => firstPictureStorage),
          // Toasts and loading flags stay out, so a reload does not bring back a spinner whose
          // request is gone.
          partialize: ({ signedIn, user }) => ({ signedIn, user }),
          // Earlier versions kept more, of which nothing is needed.
          migrate: (stored) => stored as Pick<AuthData, "signedIn" | "user">,
          // The stored pair comes last and wins over the initial one; with nothing stored the
          // result is signed out.
          merge: (stored, current) => ({ ...current, ...readStoredSession(stored) }),
          // The inner function runs after rehydration, also when that has failed, so whoever
          // awaits restored is not left hanging.
          onRehydrateStorage: () => () => finishRestoring(),
        },
      ),
      { name: "TessaroAuthStore", enabled: DEVTOOLS_ENABLED },
    ),
  );
}

function readStoredSession(stored: unknown): Pick<AuthData, "signedIn" | "user"> {
  const { signedIn, user } = Object(stored) as Partial<AuthData>;
  // The two values are judged apart: a user without a text userId becomes null, and a signedIn
  // that is not exactly true becomes false.
  const isUser = typeof user === "object" && user !== null && typeof user.userId === "string";
  return { signedIn: signedIn === true, user: isUser ? user : null };
}
