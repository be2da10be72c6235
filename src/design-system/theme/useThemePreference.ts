/*
 * Joins the chosen theme and the one in force into one hook. Both are read from the root element,
 * and read again whenever showTheme sends its event.
 */
import { useSyncExternalStore } from "react";
import { saveLocalItem } from "../../core/storage/localItems.ts";
import { getChosenTheme, onThemeChange, showTheme, THEME_KEY } from "./showTheme.ts";
import type { THEME_MODE } from "./THEME_MODE.ts";
import { useActiveTheme } from "./useActiveTheme.ts";

/** The person's choice of a theme, kept on this device. */
export function useThemePreference() {
  return {
    savedTheme: useSyncExternalStore(onThemeChange, getChosenTheme),
    activeTheme: useActiveTheme(),
    onThemeUpdated: chooseTheme,
  };
}

/**
 * showTheme reaches every subscriber through the window event, so no state is set here.
 */
function chooseTheme(choice: THEME_MODE): void {
  showTheme(choice);
  saveLocalItem(THEME_KEY, choice);
}
