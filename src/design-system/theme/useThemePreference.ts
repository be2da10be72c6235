import { useEffect } from "react";
import { chooseTheme, useChosenTheme } from "./chosenTheme.ts";
import { colorBrowserFrame } from "./colorBrowserFrame.ts";
import { THEME_MODE } from "./THEME_MODE.ts";
import { useActiveTheme } from "./useActiveTheme.ts";

/** The person's choice of a theme, for the settings. */
export function useThemePreference() {
  const chosenTheme = useChosenTheme();
  const activeTheme = useActiveTheme();

  useEffect(() => colorBrowserFrame(activeTheme), [activeTheme]);

  return {
    savedTheme: Object.values(THEME_MODE).find((mode) => mode === chosenTheme) ?? THEME_MODE.LIGHT,
    activeTheme,
    onThemeUpdated: chooseTheme,
  };
}
