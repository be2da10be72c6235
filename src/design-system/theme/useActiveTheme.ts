import { useChosenTheme } from "./chosenTheme.ts";
import { THEME_MODE } from "./THEME_MODE.ts";

/** The theme in force, for what picks a colour in its own code. */
export function useActiveTheme(): typeof THEME_MODE.LIGHT | typeof THEME_MODE.DARK {
  return useChosenTheme() === THEME_MODE.DARK ? THEME_MODE.DARK : THEME_MODE.LIGHT;
}
