/*
 * Lets two users share one records file and tries to delete it before each of them leaves.
 */
import { existsSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import { deleteRecords, shareRecords } from "./shareRecords.ts";
import { makeFixture } from "./source/makeFixture.ts";

test("records are deleted only when nobody works on them any more", () => {
  const file = join(makeFixture({}), "local/records");
  const users = [shareRecords(file), shareRecords(file)];
  writeFileSync(file, "my salon");
  // The second round shows that one user leaving is not enough while the other still holds the
  // lock.
  for (const leave of users) {
    expect(deleteRecords(file)).toBe(false);
    expect(existsSync(file)).toBe(true);
    leave();
  }
  expect(deleteRecords(file)).toBe(true);
  expect(existsSync(file)).toBe(false);
});
