/*
 * Checks the spacing variables for the bottom of the screen against the classes on the body. A
 * variable has no computed length of its own, so a box uses both as padding and the browser
 * resolves them to pixels.
 */
import { afterEach, expect, test } from "vitest";
import { buildGlobalCss } from "./tokens/buildGlobalCss.ts";
import { DARK_THEME_TOKENS, LIGHT_THEME_TOKENS } from "./tokens/THEME_TOKENS.ts";
import "./base.css";

afterEach(() => {
  document.body.className = "";
  document.body.replaceChildren();
});

// The clearance is 86px plus the safe area, as in 86 + 16 = 102, but a visible keyboard brings
// both to zero.
test.each([
  ["", "0px", "86px"],
  ["shell-ios", "8px", "94px"],
  ["shell-android", "16px", "102px"],
  ["shell-android keyboard-visible", "0px", "0px"],
])("a page marked %o leaves %s for the device and %s for the bottom bar", (marks, safeArea, clearance) => {
  document.body.className = marks;
  document.body.innerHTML = `<style>${buildGlobalCss(LIGHT_THEME_TOKENS, DARK_THEME_TOKENS)}</style>
    <div id="root"><div style="padding:
      var(--space-mobile-bottomSafeArea) 0 var(--space-mobile-bottomClearance)"></div></div>`;
  const dock = document.querySelector("#root div") ?? document.body;
  expect(getComputedStyle(dock)).toMatchObject({ paddingTop: safeArea, paddingBottom: clearance });
});
