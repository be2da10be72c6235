/*
 * Starts the phone shell three times against one pretended store: cut short, then repeated, then
 * with the migration already done.
 */
import { expect, test, vi } from "vitest";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { initNativeShell } from "./initNativeShell.ts";

const shell = pretendPhoneShell({ platform: "android" });

test("the phone's own store takes over what it lacks, also after a start that was cut short", async () => {
  localStorage.clear();
  shell.stored.set("tessaro-theme", "dark");
  Object.assign(localStorage, {
    "tessaro-theme": "light",
    "tessaro-table-customers": "{}",
    "orvella-server-data": "{}",
    "CognitoIdentityServiceProvider.client.LastAuthUser": "mei",
  });
  // The failing write keeps the first run from setting its done mark. The migration catches the
  // error itself, so the call still resolves.
  const set = vi.spyOn(shell.stored, "set").mockImplementation(() => {
    throw new Error("no room");
  });
  await initNativeShell();
  set.mockRestore();
  await initNativeShell();
  expect(Object.fromEntries(shell.stored)).toEqual({
    "tessaro-theme": "dark",
    "tessaro-table-customers": "{}",
    "storage-migration-v1-done": "true",
  });
  expect(document.body).toMatchObject({ className: "shell-android", dataset: { native: "true" } });

  // With the mark in the store the third run returns before it looks at local storage.
  localStorage.setItem("written-later", "1");
  await initNativeShell();
  expect(shell.stored.has("written-later")).toBe(false);
});
