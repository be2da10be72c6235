// Asks the person, in Google's own pop-up, to let the services into their calendar.

import i18next from "i18next";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { logger } from "../../core/logging/logger.ts";

interface GoogleConsent {
  code: string;
  /** Those that were granted, with spaces between them. */
  scope: string;
}

interface CodeAnswer extends Partial<GoogleConsent> {
  state?: string;
  error?: string;
}

export interface CodeRequest {
  client_id: string;
  scope: string;
  ux_mode: "popup";
  redirect_uri: string;
  login_hint: string | undefined;
  select_account: boolean;
  state: string;
  callback(answer: CodeAnswer): void;
  error_callback(failure: { type: string }): void;
}

interface GoogleClient {
  accounts?: { oauth2?: { initCodeClient(request: CodeRequest): { requestCode(): void } } };
}

const CLIENT_ADDRESS = "https://accounts.google.com/gsi/client";
const SCOPES = [
  "openid profile email",
  "https://www.googleapis.com/auth/calendar",
  "https://www.googleapis.com/auth/calendar.events",
];

export const isGoogleSetUp = (): boolean => SETTINGS.googleClientId !== "";

const findClient = () => (globalThis as { google?: GoogleClient }).google?.accounts?.oauth2;

/** Called ahead of the press: a browser opens a pop-up only in direct answer to one. */
export function loadGoogleClient(): void {
  if (!isGoogleSetUp() || findClient() || document.querySelector(`script[src="${CLIENT_ADDRESS}"]`)) return;
  const script = Object.assign(document.createElement("script"), { src: CLIENT_ADDRESS, async: true });
  script.addEventListener("error", () => script.remove());
  document.head.append(script);
}

/** Undefined when the person closes the pop-up or says no; rejects when it cannot be opened. */
export function askForGoogleConsent(loginHint: string | undefined): Promise<GoogleConsent | undefined> {
  const state = crypto.randomUUID();
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error(i18next.t("GoogleNotReached")));
    const client = findClient();
    if (!client) {
      loadGoogleClient();
      return fail();
    }
    client
      .initCodeClient({
        client_id: SETTINGS.googleClientId,
        scope: SCOPES.join(" "),
        ux_mode: "popup",
        redirect_uri: location.origin,
        login_hint: loginHint,
        select_account: false,
        state,
        callback({ code, scope = "", error, state: answered }) {
          // A code that answers another request may be for somebody else's calendar.
          if (code && !error && answered === state) return resolve({ code, scope });
          logger.error("Google OAuth error:", { extra: { error: error ?? "The state does not match" } });
          resolve(undefined);
        },
        error_callback: ({ type }) => (type === "popup_closed" ? resolve(undefined) : fail()),
      })
      .requestCode();
  });
}
