import type { TokenTree } from "./THEME_TOKENS.ts";
import { tokensToCss } from "./tokenCss.ts";

const TEXT_COLOR = "color:var(--color-text-default);";
const DANGER_INK = "--ink-danger:var(--color-text-danger);";
/** Drawn towards the colour of text: the plain red can hardly be read on a dark ground. */
const DANGER_INK_IN_DARK =
  "--ink-danger:color-mix(in srgb,var(--color-text-danger) 60%,var(--color-text-default));";
const FOCUS_RING = "outline:2px solid var(--color-text-default);outline-offset:2px;";

export function buildGlobalCss(light: TokenTree, dark: TokenTree): string {
  return [
    `*:focus-visible{${FOCUS_RING}}`,
    `:root{${tokensToCss(light)}${TEXT_COLOR}${DANGER_INK}}`,
    `html[data-theme="dark"]{${tokensToCss(dark)}${TEXT_COLOR}${DANGER_INK_IN_DARK}background-color:#444444;}`,
  ].join("\n");
}
