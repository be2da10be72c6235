/*
 * Checks the tokens from the table to the CSS text. Both theme trees are flattened into maps from
 * variable name to value, which the tests compare with each other, with sample values and with the
 * names used in the style sheets. The rule text and the paths of tokenVar are tested on their own.
 */
import { globSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { buildGlobalCss } from "./buildGlobalCss.ts";
import { DARK_THEME_TOKENS, LIGHT_THEME_TOKENS } from "./THEME_TOKENS.ts";
import { flattenTokens } from "./tokenCss.ts";
import { tokenVar } from "./tokenVar.ts";

const light = declarations(LIGHT_THEME_TOKENS);
const dark = declarations(DARK_THEME_TOKENS);

test("both themes hold the same 454 tokens, 31 of them without a value", () => {
  // Spread into arrays, the names are compared in order as well as by content.
  expect([...light.keys()]).toEqual([...dark.keys()]);
  expect(light.size).toBe(454);
  for (const theme of [light, dark]) {
    expect([...theme.values()].filter((value) => value === "")).toHaveLength(31);
  }
});

// The row of undefined holds a name that must not exist: the light background is built by surface,
// which gives no lighter.
test.each([
  ["--color-text-default", "#403D38", "#FFFFFF"],
  ["--color-text-information", "#0B99FF", "#F2F0FF"],
  ["--color-text-button-subtlest-lighter", "#D1D0CC", "#6B6963"],
  ["--color-background-brand-hovered", "#F2F0FF", "#8B8984"],
  ["--color-background-button-inverted-default", "#FFFFFF", "#FFFFFF"],
  ["--color-badge-whatsapp-text", "#25d366", "#25d366"],
  ["--color-border-table-outline", "#D1D0CC", "#8B8984"],
  ["--color-background-light-lighter", undefined, undefined],
  ["--font-lineHeight-body-small", "16px", "15px"],
  ["--space-400", "36px", "36px"],
  ["--space-input-minHeight-large", "36px", "36px"],
  ["--zIndex-modal-superModal", "90000", "90000"],
])("%s is %s in the light and %s in the dark theme", (name, lightValue, darkValue) => {
  expect([light.get(name), dark.get(name)]).toEqual([lightValue, darkValue]);
});

test("the dark rule redeclares every token after the light one and ends each list before the text colour", () => {
  const tokens = { color: { text: { default: "#111", discovery: "" } }, zIndex: { table: 1000 } };
  const [focus, root, darkRoot] = buildGlobalCss(tokens, tokens).split("\n");
  expect(focus).toMatch(/^\*:focus-visible\{outline:2px solid var\(--color-text-default\)/);
  const list =
    "--color-text-default:#111;--color-text-discovery:;--zIndex-table:1000;color:var(--color-text-default);";
  expect(root).toBe(`:root{${list}}`);
  expect(darkRoot).toBe(`html[data-theme="dark"]{${list}background-color:#444444;}`);
});

test("a token is named by its path, and a path that names none does not compile", () => {
  const role: "brand" | "danger" = "brand";
  expect(tokenVar(`color.badge.${role}.text`)).toBe("var(--color-badge-brand-text)");
  expect(tokenVar("space.300")).toBe("var(--space-300)");
  // Typed as a plain string, the path gets past the compiler although it names a group, since each
  // token path fits string.
  expect(tokenVar("font.size.body" as string)).toBe("var(--font-size-body)");
  // @ts-expect-error a group is no token
  tokenVar("font.size.body");
});

test("style sheets name only tokens that exist", () => {
  // Resolving "../../.." leaves a slash at the end, so root and file can be joined as they are.
  const root = new URL("../../..", import.meta.url).pathname;
  const groups = Object.keys(LIGHT_THEME_TOKENS).join("|");
  const unknown = globSync("src/**/*.css", { cwd: root }).flatMap((file) => {
    // Only names that begin with a token group, such as --color- or --space-, are looked up; a
    // style sheet may have other variables of its own.
    const named = readFileSync(root + file, "utf8").matchAll(new RegExp(`--(?:${groups})-[\\w-]+`, "g"));
    return [...named].filter(([name]) => !light.has(name)).map(([name]) => `${file}: ${name}`);
  });
  expect(unknown).toEqual([]);
});

function declarations(tree: typeof LIGHT_THEME_TOKENS): Map<string, string> {
  // The cut is at the first colon, so a later colon would stay in the value, and a token without a
  // value maps to "" instead of going missing.
  return new Map(
    flattenTokens(tree, "-").map((line) => [
      line.slice(0, line.indexOf(":")),
      line.slice(line.indexOf(":") + 1),
    ]),
  );
}
