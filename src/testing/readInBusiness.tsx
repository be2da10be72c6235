// For tests of areas: a hook reads and writes the demo business as on one of its pages.
import { QueryClientProvider } from "@tanstack/react-query";
import i18next from "i18next";
import type { ReactNode } from "react";
import { initReactI18next } from "react-i18next";
import { renderHook } from "vitest-browser-react";
import type { Branch } from "../../contracts/records/Branch.ts";
import { AppContext, type AppContextValue } from "../core/session/AppContext.ts";
import { createAppStore, NO_STORAGE } from "../core/session/store/createAppStore.ts";
import { TimeZoneProvider } from "../core/time/TimeZoneProvider.tsx";
import { createTestClient } from "./createTestClient.ts";

i18next.use(initReactI18next);

/** Somebody has to be signed in. Without a business it is as before the session has loaded. */
export async function readInBusiness<Result>(
  useReader: () => Result,
  { businessId, userId, branches }: { businessId?: string; userId?: string; branches?: Branch[] },
) {
  const queryClient = createTestClient();
  const appStore = createAppStore({}, NO_STORAGE);
  const context = {
    appStore,
    business: businessId ? { businessId, name: "", currency: "myr" } : null,
    currUser: userId && businessId ? { userId, businessId, userEmail: "" } : undefined,
    branches: branches ?? null,
  } as AppContextValue;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={queryClient}>
      <AppContext value={context}>
        <TimeZoneProvider>{children}</TimeZoneProvider>
      </AppContext>
    </QueryClientProvider>
  );
  const { result, act } = await renderHook(useReader, { wrapper });
  return {
    queryClient,
    get current() {
      return result.current;
    },
    pickBranch: (branchId: string) =>
      act(() => appStore.getState().onUpdateCurrBranch({ branchId, name: branchId })),
  };
}
