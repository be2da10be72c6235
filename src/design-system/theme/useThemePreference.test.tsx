/*
 * Follows one theme from storage to the page and back, through showTheme and the
 * useThemePreference hook. The device's own theme is emulated over the browser's debugging
 * protocol. The steps build on each other: a stored choice, two new choices, then a change of the
 * device while "system" is chosen.
 */
import { expect, onTestFinished, test } from "vitest";
import { cdp } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { followDeviceTheme, readStoredTheme, showTheme } from "./showTheme.ts";
import { useThemePreference } from "./useThemePreference.ts";

const root = document.documentElement;
const browserFrame = document.createElement("meta");
browserFrame.name = "theme-color";

const setDeviceTheme = (value: string) =>
  cdp().send("Emulation.setEmulatedMedia", { features: [{ name: "prefers-color-scheme", value }] });

test("the page takes the theme that its person chose, or follows the device at once", async () => {
  // showTheme looks this element up when it runs and skips it when absent, so it must be in the
  // head first.
  document.head.append(browserFrame);
  onTestFinished(async () => {
    await setDeviceTheme("");
    browserFrame.remove();
    localStorage.clear();
    delete root.dataset.theme;
    delete root.dataset.chosenTheme;
  });
  await setDeviceTheme("dark");
  // The inner quotes are part of the stored text, and readStoredTheme has to strip them to find
  // "dark".
  localStorage.setItem("tessaro-theme", '"dark"');
  showTheme(readStoredTheme());
  followDeviceTheme();
  const { result, act } = await renderHook(useThemePreference);
  expect(result.current).toMatchObject({ savedTheme: "dark", activeTheme: "dark" });
  expect(browserFrame.content).toBe("#444444");

  await act(() => result.current.onThemeUpdated("light"));
  expect(result.current).toMatchObject({ savedTheme: "light", activeTheme: "light" });
  expect(browserFrame.content).toBe("#F4F4F4");

  // The device is still emulated as dark, so "system" is saved while the active theme becomes
  // dark.
  await act(() => result.current.onThemeUpdated("system"));
  expect(result.current).toMatchObject({ savedTheme: "system", activeTheme: "dark" });
  await act(() => setDeviceTheme("light"));
  // The device's change arrives as an event of its own, so the result is polled. Storage keeps
  // "system", and only the root element says "light".
  await expect.poll(() => result.current).toMatchObject({ savedTheme: "system", activeTheme: "light" });
  expect([root.dataset.theme, localStorage.getItem("tessaro-theme")]).toEqual(["light", "system"]);
});
