import { useSyncExternalStore } from "react";
import { onThemeChange } from "./showTheme.ts";
import { THEME_MODE } from "./THEME_MODE.ts";

/** The theme in force, for what picks a colour in its own code. */
export const useActiveTheme = () => useSyncExternalStore(onThemeChange, readActiveTheme);

const readActiveTheme = () =>
  document.documentElement.dataset.theme === THEME_MODE.DARK ? THEME_MODE.DARK : THEME_MODE.LIGHT;
