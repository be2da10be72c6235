/*
 * Checks the two tables of the cache against a real QueryClient: which copies a key reaches, and
 * when a policy makes a new reader fetch. Copies are put in by hand and the fetch function is a
 * mock, so no service is asked. The policy cases move a fake clock, and the real one is put back
 * after each test.
 */
import { QueryClient, QueryObserver } from "@tanstack/react-query";
import { afterEach, expect, test, vi } from "vitest";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "./CACHE_POLICY.ts";
import { QUERY_KEYS } from "./QUERY_KEYS.ts";

afterEach(() => vi.useRealTimers());

test("a branch's key reaches every month of its calendar and nothing of another branch", async () => {
  const client = new QueryClient();
  const { list, listByBranch } = QUERY_KEYS.bookings;
  const months = [list("b1", "kl", 1), list("b1", "kl", 2), list("b1", "penang", 1), list("b2", "kl", 1)];
  for (const month of months) client.setQueryData(month, []);
  await client.invalidateQueries({ queryKey: listByBranch("b1", "kl") });
  const outdated = months.map((month) => client.getQueryState(month)?.isInvalidated);
  expect(outdated).toEqual([true, true, false, false]);
});

test("a key with an unknown value still reaches its copy after the copy was stored as JSON", () => {
  const client = new QueryClient();
  const session = QUERY_KEYS.session.data("u1", undefined);
  client.setQueryData(JSON.parse(JSON.stringify(session)), "stored");
  expect(client.getQueriesData({ queryKey: session })).toHaveLength(1);
});

test("no two data sets share a key", () => {
  const keys = listKeys(QUERY_KEYS);
  // Proves that the walk gets down to nested groups; an empty list would pass the next check.
  expect(keys).toContain('["redeemables-credits"]');
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

/**
 * Every function gets the same values and ignores those it has no parameter for. Two that use the
 * same fixed words in the same places therefore collide.
 */
function listKeys(group: object): string[] {
  return Object.values(group).flatMap((entry) => {
    if (typeof entry === "function") return [JSON.stringify(entry("v1", "v2", "v3", "v4", "v5"))];
    return Array.isArray(entry) ? [JSON.stringify(entry)] : listKeys(entry);
  });
}

const MINUTE = 60_000;

// An hour is far past the two minutes of COLLECTION, yet only the outdated copy is fetched. For
// REALTIME age decides: 15 seconds are within its 30, a minute is not.
test.each<[CACHE_POLICY, string, number, boolean, boolean]>([
  [CACHE_POLICY.COLLECTION, "is old", 60 * MINUTE, false, false],
  [CACHE_POLICY.COLLECTION, "was outdated by a change", 0, true, true],
  [CACHE_POLICY.STATIC, "is old", 23 * 60 * MINUTE, false, false],
  [CACHE_POLICY.REALTIME, "is fresh", MINUTE / 4, false, false],
  [CACHE_POLICY.REALTIME, "is old", MINUTE, false, true],
  [CACHE_POLICY.AUDIT, "is new", 0, false, true],
])("a new reader of %s data whose copy %s", async (policy, _state, age, isInvalidated, isFetched) => {
  vi.useFakeTimers();
  const client = new QueryClient();
  const queryKey = ["data"];
  client.setQueryData(queryKey, "copy");
  if (isInvalidated) await client.invalidateQueries({ queryKey });
  vi.advanceTimersByTime(age);
  const queryFn = vi.fn(async () => "answer");
  const reader = new QueryObserver(client, { ...CACHE_POLICY_OPTIONS[policy], queryKey, queryFn });
  reader.subscribe(() => {})();
  expect(queryFn).toHaveBeenCalledTimes(isFetched ? 1 : 0);
});
