/*
 * Exercises two answers to a missing network: a cache that reports a paused first read as failed,
 * and a wrapper that rejects work waiting for a read. Both follow the global onlineManager, so
 * each test sets it back to online when it finishes.
 */
import { onlineManager, QueryClient, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { failOfflineReads } from "./failOfflineReads.ts";
import { unlessOffline } from "./unlessOffline.ts";

test("without a network a first read fails and a repeated one keeps its data, and both go out once it is back", async () => {
  const client = failOfflineReads(new QueryClient());
  // Mounting subscribes the client to onlineManager; without it the paused reads would not resume
  // at the end.
  client.mount();
  client.setQueryData(["known"], "old");
  onlineManager.setOnline(false);
  onTestFinished(() => onlineManager.setOnline(true));
  const readers = ["new", "known"].map(
    (key) => new QueryObserver(client, { queryKey: [key], queryFn: async () => "fresh" }),
  );
  for (const reader of readers) onTestFinished(reader.subscribe(() => {}));
  const see = () =>
    readers.map((reader) => reader.getCurrentResult()).map(({ status, data }) => [status, data]);

  // "known" holds data, so its status is success although its refetch is paused too; only the
  // pending "new" is turned into an error.
  expect(see()).toEqual([
    ["error", undefined],
    ["success", "old"],
  ]);
  onlineManager.setOnline(true);
  await expect.poll(see).toEqual([
    ["success", "fresh"],
    ["success", "fresh"],
  ]);
});

test("work that needs an answer fails when the network goes, and not with the answer there", async () => {
  onTestFinished(() => onlineManager.setOnline(true));
  const client = new QueryClient();
  const read = (queryFn: () => Promise<string>) =>
    unlessOffline(client.fetchQuery({ queryKey: [], queryFn }));
  expect(await read(async () => "read")).toBe("read");
  // This read never settles, so only the loss of the network can end it.
  const waiting = read(() => new Promise(() => {}));
  onlineManager.setOnline(false);
  await expect(waiting).rejects.toThrow(TypeError);
  await expect(read(async () => "read")).rejects.toThrow(TypeError);
});
