// The theme has several writers (the index page, the top bar, the settings) and one place: the root element's
// "data-theme", which also selects the colours. Every writer tells the others by the window event "themeChange".
import { useSyncExternalStore } from "react";
import { saveLocalItem } from "../../core/storage/localItems.ts";
import type { THEME_MODE } from "./THEME_MODE.ts";

const CHANGE = "themeChange";

export function useChosenTheme(): string | undefined {
  return useSyncExternalStore(subscribe, () => document.documentElement.dataset.theme);
}

export function chooseTheme(choice: THEME_MODE): void {
  window.__theme = choice;
  document.documentElement.dataset.theme = choice;
  saveLocalItem("tessaro-theme", choice);
  window.dispatchEvent(new CustomEvent(CHANGE, { detail: choice }));
}

function subscribe(onChange: () => void) {
  window.addEventListener(CHANGE, onChange);
  return () => window.removeEventListener(CHANGE, onChange);
}
