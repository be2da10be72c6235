import { expect, test } from "vitest";
import { makeFixture } from "./source/makeFixture.ts";
import { CORES, takeCores } from "./takeCores.ts";

test("a run takes what is free, and one that finds too little waits for it", async () => {
  const folder = makeFixture({});
  const events: string[] = [];
  const first = await takeCores(1, CORES + 5, folder);
  expect(first.count).toBe(CORES);
  const second = takeCores(1, 1, folder).finally(() => events.push("second begins"));
  await new Promise(setImmediate);
  events.push("first ends");
  first.giveBack();
  expect((await second).count).toBe(1);
  expect(events).toEqual(["first ends", "second begins"]);
});
