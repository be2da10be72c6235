/*
 * Runs the refresh against stubbed browser storage, caches and location, and checks what is gone,
 * what stays and that the page reloads.
 */
import { QueryClient } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { refreshPageCache } from "./refreshPageCache.ts";

test("data and program are loaded anew, while the person stays signed in with all preferences", async () => {
  const stored = new Map([
    ["orvella-auth-persistent-storage", "{}"],
    ["tessaro-theme", "dark"],
    ["orvella-server-data", "{}"],
  ]);
  const files = new Set(["dashboard-files-1"]);
  const reload = vi.fn();
  // These stubs work on the map and set above, so what remains there shows exactly what was
  // removed.
  vi.stubGlobal("localStorage", { removeItem: (key: string) => stored.delete(key) });
  vi.stubGlobal("caches", {
    keys: async () => [...files],
    delete: async (name: string) => files.delete(name),
  });
  vi.stubGlobal("location", { reload });
  const queryClient = new QueryClient();
  queryClient.setQueryData(["business"], "Salon");

  await refreshPageCache(queryClient);
  expect([...stored.keys()]).toEqual(["orvella-auth-persistent-storage", "tessaro-theme"]);
  expect([queryClient.getQueryCache().getAll(), [...files]]).toEqual([[], []]);
  expect(reload).toHaveBeenCalledOnce();

  // Even when the caches cannot be listed the page must reload, hence a second call in the count.
  vi.stubGlobal("caches", { keys: () => Promise.reject(new Error("No room")) });
  await refreshPageCache(queryClient);
  expect(reload).toHaveBeenCalledTimes(2);
});
