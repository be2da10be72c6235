import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { IdentityUser } from "../identity/IdentityUser.ts";
import type { AuthState, TessaroAuthStore } from "./createAuthStore.ts";

export interface AuthContextValue {
  authStore: TessaroAuthStore;
  cognitoUser: IdentityUser | null;
  isAuthenticated: boolean;
  /** Until the session of the last visit is checked nobody knows whether somebody is signed in. */
  isLoading: boolean;
}

/** Empty outside a provider, where only error pages are drawn. */
export const AuthContext = createContext({} as AuthContextValue);

export const useAuth = (): AuthContextValue => useContext(AuthContext);

/** Reads one thing of the store, such as a form or an action, and follows it. */
export const useAuthStore = <Selected>(select: (state: AuthState) => Selected): Selected =>
  useStore(useAuth().authStore, select);
