import { afterEach, expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useThemePreference } from "./useThemePreference.ts";

const root = document.documentElement;
const browserFrame = document.createElement("meta");
browserFrame.name = "theme-color";

afterEach(() => {
  root.removeAttribute("data-theme");
  browserFrame.remove();
  localStorage.clear();
});

test("the settings follow every writer of the theme, and their own choice is kept on the device", async () => {
  document.head.append(browserFrame);
  root.dataset.theme = "dark";
  const { result, act } = await renderHook(useThemePreference);
  expect(result.current).toMatchObject({ savedTheme: "dark", activeTheme: "dark" });
  expect(browserFrame.content).toBe("#444444");

  await act(() => result.current.onThemeUpdated("system"));
  expect(result.current).toMatchObject({ savedTheme: "system", activeTheme: "light" });
  expect([root.dataset.theme, localStorage.getItem("tessaro-theme")]).toEqual(["system", "system"]);
  expect(browserFrame.content).toBe("#F4F4F4");

  await act(() => {
    root.dataset.theme = "dark";
    window.dispatchEvent(new CustomEvent("themeChange", { detail: "dark" }));
  });
  expect(result.current).toMatchObject({ savedTheme: "dark", activeTheme: "dark" });
});
