import { useInsertionEffect } from "react";
import { buildGlobalCss } from "./buildGlobalCss.ts";
import type { TokenTree } from "./THEME_TOKENS.ts";

const STYLE_ID = "tessaro-global-styles";

type Themes = { light: TokenTree; dark: TokenTree };

/** Gives the component that keeps the tokens of both themes in the document while it is shown. */
export function createGlobalStyles(light: TokenTree, dark: TokenTree) {
  const styles = <GlobalStyles light={light} dark={dark} />;
  return Object.assign(() => styles, { displayName: "TessaroGlobalStyles" });
}

function GlobalStyles({ light, dark }: Themes) {
  useInsertionEffect(() => showStyles(buildGlobalCss(light, dark)), [light, dark]);
  return null;
}

// The component may be shown twice, or one page may hand over to another: the styles leave with the last.
let shown = 0;

function showStyles(css: string): () => void {
  const element = document.getElementById(STYLE_ID) ?? document.createElement("style");
  element.id = STYLE_ID;
  element.textContent = css;
  if (!element.isConnected) document.head.append(element);
  shown += 1;
  return () => {
    shown -= 1;
    if (shown === 0) element.remove();
  };
}
