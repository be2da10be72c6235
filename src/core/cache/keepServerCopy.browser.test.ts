import { QueryClient, QueryObserver } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { STORAGE_CLEARED_EVENT } from "../storage/clearAllStorageStandalone.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";
import { keepServerCopy } from "./keepServerCopy.ts";

beforeEach(() => localStorage.clear());
afterEach(() => localStorage.clear());

async function start() {
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  await keepServerCopy(client);
  return client;
}

const copyToHold = (text: string) =>
  expect.poll(() => localStorage.getItem(SERVER_COPY_KEY), { timeout: 5000 }).toContain(text);

/** Reads as most screens do: what is in the cache is taken without a request. */
function read(client: QueryClient, key: string, queryFn: () => Promise<unknown>, staleTime: number) {
  const observer = new QueryObserver(client, { queryKey: [key], queryFn, staleTime, refetchOnMount: false });
  const leave = observer.subscribe(() => {});
  return { observer, leave };
}

test("the next start has every answer again, also one whose last refresh failed, but none kept off the device", async () => {
  const before = await start();
  before.setQueryData(["services", "b1"], [{ serviceId: "s1" }]);
  before.setQueryData(["business", "b1"], { name: "Salon" });
  await before.prefetchQuery({
    queryKey: ["business", "b1"],
    queryFn: () => Promise.reject(new Error("off")),
  });
  expect(before.getQueryState(["business", "b1"])).toMatchObject({
    status: "error",
    data: { name: "Salon" },
  });
  await before.prefetchQuery({ queryKey: ["token"], queryFn: async () => "secret", meta: { cache: false } });
  await before.prefetchQuery({ queryKey: ["broken"], queryFn: () => Promise.reject(new Error("off")) });
  await copyToHold("Salon");

  const after = await start();
  expect(after.getQueryData(["services", "b1"])).toEqual([{ serviceId: "s1" }]);
  expect(after.getQueryState(["business", "b1"])).toMatchObject({
    status: "success",
    data: { name: "Salon" },
    error: null,
  });
  expect(after.getQueryCache().getAll()).toHaveLength(2);
  expect(localStorage.getItem(SERVER_COPY_KEY)).not.toContain("secret");
});

test("restored data shows at once and is refreshed by its first reader only where it is stale to them", async () => {
  const before = await start();
  const anHourAgo = Date.now() - 3_600_000;
  before.setQueryData(["old"], "old", { updatedAt: anHourAgo });
  before.setQueryData(["fresh"], "fresh");
  await copyToHold("fresh");

  const after = await start();
  const fetchAgain = vi.fn(async () => "new");
  const old = read(after, "old", fetchAgain, 60_000);
  const fresh = read(after, "fresh", fetchAgain, 60_000);
  expect(old.observer.getCurrentResult().data).toBe("old");
  await expect.poll(() => old.observer.getCurrentResult().data).toBe("new");
  expect(fresh.observer.getCurrentResult().data).toBe("fresh");
  old.leave();
  fresh.leave();
  expect(fetchAgain).toHaveBeenCalledOnce();
});

test("data too long for the room that is left stays out, and what other items need is never taken", async () => {
  localStorage.setItem("draft", "d".repeat(1_500_000));
  const client = await start();
  client.setQueryData(["customers"], "c".repeat(600_000));
  client.setQueryData(["business"], "short");
  await copyToHold("short");
  expect(localStorage.getItem(SERVER_COPY_KEY)?.length).toBeLessThan(1000);
  expect(localStorage.getItem("draft")).toHaveLength(1_500_000);
});

test("a copy that was wiped, or that cannot be read, does not come back", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.setItem(SERVER_COPY_KEY, "{broken");
  expect((await start()).getQueryCache().getAll()).toEqual([]);
  expect(localStorage.getItem(SERVER_COPY_KEY)).toBeNull();

  vi.useFakeTimers();
  const client = await start();
  client.setQueryData(["business"], "Salon");
  localStorage.clear();
  window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
  client.setQueryData(["business"], "Spa");
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  expect(localStorage.getItem(SERVER_COPY_KEY)).toBeNull();
});
