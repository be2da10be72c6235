/*
 * Takes one records file through a first start, a start with the same seed and one with another.
 * The order matters: the later calls compare against the seed that the first one wrote.
 */
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { setOldRecordsAside } from "./setOldRecordsAside.ts";
import { makeFixture } from "./source/makeFixture.ts";

test("records stay while the demo does, and are kept aside with a word when it has changed", () => {
  const said = vi.spyOn(console, "log").mockImplementation(() => {});
  const file = join(makeFixture({}), "local/records");
  // Nothing to move yet, but this call makes the folder that the writes below need.
  expect(setOldRecordsAside(file, "first")).toBeUndefined();
  writeFileSync(file, "my salon");
  writeFileSync(`${file}-wal`, "my last sale");
  expect(setOldRecordsAside(file, "first")).toBeUndefined();
  expect(said).not.toHaveBeenCalled();

  const aside = setOldRecordsAside(file, "second");
  expect([existsSync(file), existsSync(`${file}-wal`)]).toEqual([false, false]);
  expect([`${aside}`, `${aside}-wal`].map((part) => readFileSync(part, "utf8"))).toEqual([
    "my salon",
    "my last sale",
  ]);
  expect(said).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(`${aside}`));
});
