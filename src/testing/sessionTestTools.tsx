// For tests: the demo's people at a dashboard that has no screens, against the local platform.
import { QueryClientProvider } from "@tanstack/react-query";
import i18next from "i18next";
import type { ReactNode } from "react";
import { MemoryRouter } from "react-router";
import { expect, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useAuth } from "../core/auth/AuthContext.ts";
import { AuthProvider } from "../core/auth/AuthProvider.tsx";
import { keepServerCopy } from "../core/cache/keepServerCopy.ts";
import { TessaroScreenBreakpointProvider } from "../core/device/TessaroScreenBreakpointProvider.tsx";
import { LocalePreferencesProvider } from "../core/preferences/LocalePreferencesProvider.tsx";
import { useAppContext } from "../core/session/AppContext.ts";
import { AppContextProvider } from "../core/session/AppContextProvider.tsx";
import { BusinessTimeZoneProvider } from "../core/session/BusinessTimeZoneProvider.tsx";
import { STORAGE_CLEARED_EVENT } from "../core/storage/clearAllStorageStandalone.ts";
import { useTimeZone } from "../core/time/useTimeZone.ts";
import { leaveDevice, makeEmail, openSession, PASSWORD } from "./authTestTools.ts";
import { createTestClient } from "./createTestClient.ts";

export const SALON = "seri-melati";

/** The device is as new. */
export async function clearDevice(): Promise<void> {
  vi.restoreAllMocks();
  // The dashboards of earlier tests would go on writing their copy of the server data.
  window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
  await leaveDevice();
  await i18next.init({ lng: "en" });
}

/** As that member, with an account that no other test signs out. */
export async function signIn(userId?: string, businessId = SALON): Promise<void> {
  const attributes = userId ? { "custom:businessId": businessId, "custom:userId": userId } : {};
  const session = await openSession({ email: makeEmail(), password: PASSWORD, attributes });
  Object.assign(localStorage, session);
}

/** Starts the dashboard as after a reload of the page, with one more of its hooks if a test is about that. */
export async function startDashboard(useAlso = () => {}) {
  const queryClient = createTestClient();
  keepServerCopy(queryClient);
  const draw = vi.fn(useAppContext);
  const { result, ...page } = await renderHook(
    () => {
      useAlso();
      return { context: draw(), auth: useAuth(), timeZone: useTimeZone().timeZone };
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <MemoryRouter>
          <LocalePreferencesProvider>
            <TessaroScreenBreakpointProvider>
              <QueryClientProvider client={queryClient}>
                <AuthProvider>
                  <AppContextProvider>
                    <BusinessTimeZoneProvider>{children}</BusinessTimeZoneProvider>
                  </AppContextProvider>
                </AuthProvider>
              </QueryClientProvider>
            </TessaroScreenBreakpointProvider>
          </LocalePreferencesProvider>
        </MemoryRouter>
      ),
    },
  );
  return {
    ...page,
    draw,
    queryClient,
    get context() {
      return result.current.context;
    },
    get auth() {
      return result.current.auth;
    },
    get timeZone() {
      return result.current.timeZone;
    },
    get state() {
      return result.current.context.appStore.getState();
    },
    /** Waits for the session; the branch comes with it. */
    async toHave(businessId: string, branchId: string) {
      await expect.poll(() => result.current.context.business?.businessId).toBe(businessId);
      expect(result.current.context.appStore.getState().currBranch?.branchId).toBe(branchId);
    },
    pickBranch(branchId: string) {
      const { branches, appStore } = result.current.context;
      const branch = branches?.find((candidate) => candidate.branchId === branchId) ?? null;
      return page.act(() => appStore.getState().onUpdateCurrBranch(branch));
    },
  };
}

/** Other pages' calls go on undisturbed, unlike with the platform's own trouble on request. */
export function answerInstead(address: string, answer: () => Promise<Response>) {
  const realFetch = window.fetch;
  const answers = vi.fn(answer);
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const url = input instanceof Request ? input.url : String(input);
    return url.includes(address) ? answers() : realFetch(input, init);
  });
  return answers;
}
