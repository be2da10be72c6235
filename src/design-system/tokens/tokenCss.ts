import type { TokenTree } from "./THEME_TOKENS.ts";

/** One declaration for each leaf; called with the prefix "-" the names begin with "--". */
export function flattenTokens(tree: TokenTree, prefix: string): string[] {
  return Object.entries(tree).flatMap(([key, value]) =>
    typeof value === "object" ? flattenTokens(value, `${prefix}-${key}`) : `${prefix}-${key}:${value}`,
  );
}

export function tokensToCss(tree: TokenTree): string {
  return flattenTokens(tree, "-")
    .map((declaration) => `${declaration};`)
    .join("");
}
