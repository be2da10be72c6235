/*
 * Checks the copy of server data by playing several page loads within one page. A typical test
 * fills one query client, waits until its answers are in localStorage, then starts a second client
 * on the same storage and looks at what it restored. Writes come late, so tests poll for them, run
 * fake timers past the delay or fire the event that forces them. Storage is emptied around each
 * test, but the window listeners of earlier clients stay.
 */
import { onlineManager, type QueryClient, QueryObserver } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { createTestClient } from "../../testing/createTestClient.ts";
import { ServiceRefusal } from "../services/takeAnswer.ts";
import { STORAGE_CLEARED_EVENT } from "../storage/clearAllStorageStandalone.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "./CACHE_POLICY.ts";
import { dropAnswers } from "./dropAnswers.ts";
import { keepServerCopy, LAST_START_KEY } from "./keepServerCopy.ts";

beforeEach(() => {
  localStorage.clear();
  // Without this entry nobody counts as signed in, and a start throws the copy away instead of
  // restoring it.
  localStorage.setItem("CognitoIdentityServiceProvider.client.LastAuthUser", "mei");
});
afterEach(() => localStorage.clear());

function start() {
  const client = createTestClient();
  keepServerCopy(client);
  return client;
}

/**
 * A write waits one second and then for an idle moment, hence the long timeout.
 */
const copyToHold = (text: string) =>
  expect.poll(() => localStorage.getItem(SERVER_COPY_KEY), { timeout: 5000 }).toContain(text);

/** Reads as most screens do: what is in the cache is taken without a request. */
function read(client: QueryClient, key: string, queryFn: () => Promise<unknown>, enabled = true) {
  const policy = CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS];
  const observer = new QueryObserver(client, { ...policy, queryKey: [key], queryFn, enabled });
  const leave = observer.subscribe(() => {});
  return { observer, leave };
}

test("the next start has every answer again, but none that was refused or is kept off the device", async () => {
  const before = start();
  before.setQueryData(["services", "b1"], [{ serviceId: "s1" }]);
  before.setQueryData(["payments"], "no longer allowed");
  const refuse = (status: number) => () => Promise.reject(new ServiceRefusal(status, {}));
  // prefetchQuery swallows the refusal, so the query holds its old data beside the error. A 403
  // keeps such data out of the copy; the 500 below does not.
  await before.prefetchQuery({ queryKey: ["payments"], queryFn: refuse(403) });
  await before.prefetchQuery({ queryKey: ["services", "b1"], queryFn: refuse(500) });
  await before.prefetchQuery({ queryKey: ["token"], queryFn: async () => "secret", meta: { cache: false } });
  await copyToHold("s1");

  const after = start();
  expect(after.getQueryData(["services", "b1"])).toEqual([{ serviceId: "s1" }]);
  expect(after.getQueryCache().getAll()).toHaveLength(1);
  expect(localStorage.getItem(SERVER_COPY_KEY)).not.toMatch("secret|allowed");
});

test("restored data shows at once, and its first reader that may ask has it anew, also after a write", async () => {
  start().setQueryData(["services"], ["Wash"]);
  await copyToHold("Wash");

  const after = start();
  const fetchAgain = vi.fn(async () => ["Wash", "Cut", "A colleague's"]);
  const waiting = read(after, "services", fetchAgain, false);
  // A manual write by itself clears the outdated mark that the restore has set. The list must
  // still count as outdated here, or the next reader would never see the colleague's entry.
  after.setQueryData<string[]>(["services"], (services = []) => [...services, "Cut"]);
  expect(fetchAgain).not.toHaveBeenCalled();
  const first = read(after, "services", fetchAgain);
  expect(first.observer.getCurrentResult().data).toEqual(["Wash", "Cut"]);
  await expect.poll(() => first.observer.getCurrentResult().data).toHaveLength(3);
  const second = read(after, "services", fetchAgain);
  expect(fetchAgain).toHaveBeenCalledOnce();
  for (const { leave } of [waiting, first, second]) leave();
});

test("what the memory lets go of stays on the device, but not what a change made wrong or a sign-out took", async () => {
  const before = start();
  // Stays in the cache throughout: once the last query is removed, the released answers are
  // forgotten as after a sign-out.
  before.setQueryData(["open page"], "open");
  before.setQueryData(["customers"], "seen today");
  // 25 hours old, one more than the copy accepts.
  before.setQueryData(["payments"], "seen yesterday", { updatedAt: Date.now() - 25 * 3_600_000 });
  before.setQueryData(["vouchers"], "deleted");
  // The reset takes the data away before the removal, so nothing is left to be released into the
  // copy.
  dropAnswers(before, { queryKey: ["vouchers"] });
  for (const queryKey of [["customers"], ["payments"]]) before.removeQueries({ queryKey });
  await copyToHold("seen today");
  expect(localStorage.getItem(SERVER_COPY_KEY)).not.toMatch("yesterday|deleted");

  const after = start();
  const fetchAgain = vi.fn(async () => "new");
  const customers = read(after, "customers", fetchAgain);
  expect(customers.observer.getCurrentResult().data).toBe("seen today");
  await expect.poll(() => customers.observer.getCurrentResult().data).toBe("new");
  customers.leave();

  onlineManager.setOnline(false);
  onTestFinished(() => onlineManager.setOnline(true));
  const readAgain = () => read(before, "customers", fetchAgain).observer.getCurrentResult().data;
  // Offline, the newly added query gets its data back from the answers this client released, not
  // from localStorage.
  expect(readAgain()).toBe("seen today");
  // Removes the queries one by one, which releases them again; with the last one gone the released
  // answers are dropped too.
  before.clear();
  expect(readAgain()).toBeUndefined();
});

test("data too long for the room that is left stays out, and what other items need is never taken", async () => {
  // Of the 2,000,000 characters for all items, the draft leaves a little under 500,000: too few
  // for the 600,000 of the customers, plenty for the short answer.
  localStorage.setItem("draft", "d".repeat(1_500_000));
  const client = start();
  client.setQueryData(["customers"], "c".repeat(600_000));
  client.setQueryData(["business"], "short");
  await copyToHold("short");
  expect(localStorage.getItem(SERVER_COPY_KEY)?.length).toBeLessThan(1000);
  expect(localStorage.getItem("draft")).toHaveLength(1_500_000);
});

test.each<[string, (copy: string) => string]>([
  ["that cannot be read", (copy) => copy.slice(1)],
  ["of another build", (copy) => copy.replace('"build":"', '"build":"/other')],
  ["of the day before yesterday", (copy) => copy.replace(/"writtenAt":\d+/, '"writtenAt":1')],
  [
    "of whoever has signed out",
    (copy) => {
      // Runs after the copy was read and before it is put back, so the copy returns to a storage
      // without the sign-in entry.
      localStorage.clear();
      return copy;
    },
  ],
])("a copy %s is left alone", async (_name, change) => {
  start().setQueryData(["business"], "Salon");
  await copyToHold("Salon");
  localStorage.setItem(SERVER_COPY_KEY, change(localStorage.getItem(SERVER_COPY_KEY) ?? ""));
  expect(start().getQueryCache().getAll()).toEqual([]);
});

test("a tab of an earlier build leaves the copy to the build that was started last", () => {
  vi.useFakeTimers();
  const client = start();
  // Has to come after the start, which stores its own build's name under the same key.
  Object.assign(localStorage, { [LAST_START_KEY]: "/newer.js", [SERVER_COPY_KEY]: "newer" });
  client.setQueryData(["business"], "Salon");
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  expect(localStorage.getItem(SERVER_COPY_KEY)).toBe("newer");
});

test("what changed just before the page was left is in the copy", () => {
  start().setQueryData(["vouchers"], "just saved");
  // Writes at once what still waits for its timer, so the next start can read it without polling.
  window.dispatchEvent(new Event("pagehide"));
  expect(start().getQueryData(["vouchers"])).toBe("just saved");
  // Stops every client started so far from writing, so none reaches into the storage of a later
  // test.
  window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
});

test("while a tab writes its copy anew, another one can start from the copy before it", async () => {
  const client = start();
  client.setQueryData(["business"], "Salon");
  await copyToHold("Salon");
  let meanwhile: unknown;
  // Called while the new copy's text is being built, so this start falls in the middle of a write.
  // It finds "Salon" only because the old copy stays until the new text replaces it in one step.
  const toJSON = () => {
    meanwhile = start().getQueryData(["business"]);
    return "Wash";
  };
  client.setQueryData(["services"], { toJSON });
  await copyToHold("Wash");
  expect(meanwhile).toBe("Salon");
});

test("a copy that was wiped does not come back", () => {
  vi.useFakeTimers();
  const client = start();
  client.setQueryData(["business"], "Salon");
  localStorage.clear();
  // A write is already waiting at this point; the event must stop that one as well as the change
  // that follows.
  window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
  client.setQueryData(["business"], "Spa");
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  expect(localStorage.getItem(SERVER_COPY_KEY)).toBeNull();
});
