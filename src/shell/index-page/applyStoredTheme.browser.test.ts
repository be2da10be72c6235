/*
 * Checks in a real browser that a theme reaches the page, its listeners and the storage, through
 * the setter that applyStoredTheme leaves on the window.
 */
import { afterEach, expect, test, vi } from "vitest";
import { applyStoredTheme } from "./applyStoredTheme.ts";

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
  document.documentElement.removeAttribute("data-theme");
});

test("a new theme colours the page, is announced and remembered, also where nothing can be remembered", () => {
  localStorage.setItem("tessaro-theme", "dark");
  applyStoredTheme();
  expect(document.documentElement.dataset.theme).toBe("dark");

  const heard = vi.fn();
  // Added only now, because applyStoredTheme has already announced the dark theme and would have
  // used up this one-time listener.
  window.addEventListener("themeChange", heard, { once: true });
  window.__setPreferredTheme?.("light");
  expect(heard.mock.lastCall?.[0]).toMatchObject({ detail: "light" });
  expect(localStorage.getItem("tessaro-theme")).toBe("light");

  // From here on each write fails as with a full storage.
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  window.__setPreferredTheme?.("dark");
  expect(document.documentElement.dataset.theme).toBe("dark");
});
