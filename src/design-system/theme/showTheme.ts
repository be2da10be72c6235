// The theme has several writers (the index page, another tab, the top bar, the settings) and one place, the root
// element: "data-theme" selects the colours, and "data-chosen-theme" is what the person has chosen. The index page
// carries this file in its head, so it stands on nothing else.
import { THEME_MODE } from "./THEME_MODE.ts";

export const THEME_KEY = "tessaro-theme";

const { LIGHT, DARK, SYSTEM } = THEME_MODE;
const CHANGE = "themeChange";

export function showTheme(choice: THEME_MODE): void {
  const theme = choice === SYSTEM ? readDeviceTheme() : choice;
  const { dataset } = document.documentElement;
  window.__theme = theme;
  dataset.theme = theme;
  dataset.chosenTheme = choice;
  // What the browser draws round the page. That takes an attribute, which knows no tokens.
  document
    .querySelector('meta[name="theme-color"]')
    ?.setAttribute("content", theme === DARK ? "#444444" : "#F4F4F4");
  window.dispatchEvent(new CustomEvent(CHANGE, { detail: theme }));
}

export const getChosenTheme = (): THEME_MODE => findTheme(document.documentElement.dataset.chosenTheme);

export function readStoredTheme(): THEME_MODE {
  try {
    // Earlier versions wrote it with quotes.
    return findTheme(localStorage.getItem(THEME_KEY)?.replaceAll('"', ""));
  } catch {
    return LIGHT; // A browser may forbid storage altogether.
  }
}

export function onThemeChange(listener: () => void): () => void {
  window.addEventListener(CHANGE, listener);
  return () => window.removeEventListener(CHANGE, listener);
}

/** Must be called once, and goes on for the life of the page. */
export function followDeviceTheme(): void {
  deviceIsDark().addEventListener("change", () => showTheme(getChosenTheme()));
}

const deviceIsDark = () => matchMedia("(prefers-color-scheme: dark)");
const readDeviceTheme = () => (deviceIsDark().matches ? DARK : LIGHT);
const findTheme = (word: string | undefined) =>
  Object.values(THEME_MODE).find((mode) => mode === word) ?? LIGHT;
