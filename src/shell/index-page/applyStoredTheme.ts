import { colorBrowserFrame } from "../../design-system/theme/colorBrowserFrame.ts";

export const THEME_KEY = "tessaro-theme";

/** Colours the page before its first paint, and leaves it the setter that the program uses later. */
export function applyStoredTheme(): void {
  window.__setPreferredTheme = (theme) => {
    setTheme(theme);
    try {
      localStorage.setItem(THEME_KEY, theme);
    } catch {
      // The page changes its colours even where a full or forbidden storage cannot remember them.
    }
  };
  setTheme(readStoredTheme() ?? "light");
}

function setTheme(theme: string): void {
  window.__theme = theme;
  document.documentElement.setAttribute("data-theme", theme);
  colorBrowserFrame(theme);
  window.dispatchEvent(new CustomEvent("themeChange", { detail: theme }));
}

export function readStoredTheme(): string | null {
  try {
    // Earlier versions wrote it with quotes.
    return localStorage.getItem(THEME_KEY)?.replaceAll('"', "") ?? null;
  } catch {
    return null; // A browser may forbid storage altogether.
  }
}
