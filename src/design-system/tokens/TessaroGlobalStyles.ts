/*
 * Binds the light and the dark token tree, in that order, into one component.
 */
import { createGlobalStyles } from "./createGlobalStyles.tsx";
import { DARK_THEME_TOKENS, LIGHT_THEME_TOKENS } from "./THEME_TOKENS.ts";

export const TessaroGlobalStyles = createGlobalStyles(LIGHT_THEME_TOKENS, DARK_THEME_TOKENS);
