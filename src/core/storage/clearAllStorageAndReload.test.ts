/*
 * Runs the wipe once as the phone shell and once as a browser, against stubbed globals, and
 * compares what is left in storage, in the query cache and in the address.
 */
import { QueryClient } from "@tanstack/react-query";
import { afterEach, expect, test, vi } from "vitest";
import { clearAllStorageAndReload } from "./clearAllStorageAndReload.ts";

afterEach(() => void vi.unstubAllGlobals());

const SIGNED_IN = { "orvella-auth-persistent-storage": "{}", "tessaro-theme": "dark" };

test.each([
  ["phone shell only the server data goes", true, SIGNED_IN, "reloaded"],
  // The other stores of a browser are missing here, so the wipe fails after its first step.
  ["browser everything goes, and the page is loaded afresh even when a step fails", false, {}, /\?_t=\d+$/],
])("in the %s", async (_name, isNativePlatform, left, opened) => {
  // The stubs below delete from this object, so it shows afterwards which keys survived.
  const stored: Record<string, string> = { ...SIGNED_IN, "orvella-server-data": "{}" };
  let address = "";
  vi.stubGlobal("Capacitor", { isNativePlatform: () => isNativePlatform });
  // A bare event target is enough for the wipe to dispatch its event on.
  vi.stubGlobal("window", new EventTarget());
  vi.stubGlobal("localStorage", {
    removeItem: (key: string) => Reflect.deleteProperty(stored, key),
    clear: () => {
      for (const key of Object.keys(stored)) Reflect.deleteProperty(stored, key);
    },
  });
  vi.stubGlobal("location", {
    href: "https://dashboard.test/customers",
    reload: () => {
      address = "reloaded";
    },
    replace: (next: string) => {
      address = next;
    },
  });
  const queryClient = new QueryClient();
  queryClient.setQueryData(["business"], "Salon");

  await clearAllStorageAndReload(queryClient);
  expect(stored).toEqual(left);
  // Expected in both rows, because the query cache is emptied before the two paths part.
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
  expect(address).toMatch(opened);
});
