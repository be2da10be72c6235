import type { QueryClient } from "@tanstack/react-query";
import type { IdentityUser } from "../../identity/IdentityUser.ts";
import type { AuthForms } from "../forms/authForms.ts";

/** The outcome of a flow, for the shell to show. */
export interface AuthToast {
  toastId: string;
  /** Already in the person's language. */
  title: string;
  color: "success" | "warning" | "danger";
}

export interface AuthData extends AuthForms {
  isDemo: boolean;
  /** The identity provider holds a session; with `user` it makes a person signed in. */
  signedIn: boolean;
  user: IdentityUser | null;
  /** The one before, if it ended on this page: whether the person left by choice, and otherwise who comes back. */
  endedSession: { isLeft: boolean; userId: string | undefined } | null;
  toasts: AuthToast[];
  isSignOutLoading: boolean;
  brochureLoading: boolean;
}

/** What the store's actions work with. */
export interface AuthTools {
  get(): AuthData;
  /** The state inspector shows the change under its label. */
  change(label: string, recipe: (state: AuthData) => void): void;
  /** Goes to an address inside the page. */
  navigate(path: string): void;
  /** Loads the whole page afresh. */
  openPage(path: string): void;
  queryClient: QueryClient;
  /** Resolves when the state of the last visit is there, or cannot be read. */
  restored: Promise<void>;
}
