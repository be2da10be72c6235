import { onlineManager, QueryClient, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { failOfflineReads } from "./failOfflineReads.ts";

test("without a network a first read fails and a repeated one keeps its data, and both go out once it is back", async () => {
  const client = failOfflineReads(new QueryClient());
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
