import { useEffect } from "react";
import { chooseTheme, useChosenTheme } from "./chosenTheme.ts";
import { THEME_MODE } from "./THEME_MODE.ts";
import { useActiveTheme } from "./useActiveTheme.ts";

/** What the browser draws round the page. Its colour is an attribute, which knows no tokens. */
const BROWSER_COLOR = { light: "#F4F4F4", dark: "#444444" };

/** The person's choice of a theme, for the settings. */
export function useThemePreference() {
  const chosenTheme = useChosenTheme();
  const activeTheme = useActiveTheme();

  useEffect(() => {
    document.querySelector('meta[name="theme-color"]')?.setAttribute("content", BROWSER_COLOR[activeTheme]);
  }, [activeTheme]);

  return {
    savedTheme: Object.values(THEME_MODE).find((mode) => mode === chosenTheme) ?? THEME_MODE.LIGHT,
    activeTheme,
    onThemeUpdated: chooseTheme,
  };
}
