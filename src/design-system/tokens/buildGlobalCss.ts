/*
 * Builds one style sheet for both themes, a rule per line. The dark rule is more specific than
 * :root, so its values win while the html element has data-theme "dark".
 */
import type { TokenTree } from "./THEME_TOKENS.ts";
import { tokensToCss } from "./tokenCss.ts";

const TEXT_COLOR = "color:var(--color-text-default);";
const FOCUS_RING = "outline:2px solid var(--color-text-default);outline-offset:2px;";

export function buildGlobalCss(light: TokenTree, dark: TokenTree): string {
  return [
    `*:focus-visible{${FOCUS_RING}}`,
    `:root{${tokensToCss(light)}${TEXT_COLOR}}`,
    `html[data-theme="dark"]{${tokensToCss(dark)}${TEXT_COLOR}background-color:#444444;}`,
  ].join("\n");
}
