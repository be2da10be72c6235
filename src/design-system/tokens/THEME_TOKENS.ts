/*
 * Splits the one token table into a light and a dark tree of plain values. themeOf walks the
 * groups, takes index 0 or 1 of each pair and copies single values, so both trees have the same
 * keys. The same table yields TokenPath, which lets the compiler check token names.
 */
import { TOKEN_TABLE, type TokenTable, type TokenValue } from "./TOKEN_TABLE.ts";

export type TokenTree = { readonly [key: string]: string | number | TokenTree };

/** The dotted path of a leaf, as in "color.text.default". */
export type TokenPath = LeafPath<typeof TOKEN_TABLE>;

export const LIGHT_THEME_TOKENS: TokenTree = themeOf(TOKEN_TABLE, 0);
export const DARK_THEME_TOKENS: TokenTree = themeOf(TOKEN_TABLE, 1);

type LeafPath<Group> = {
  [Key in keyof Group & (string | number)]: Group[Key] extends TokenValue
    ? `${Key}`
    : `${Key}.${LeafPath<Group[Key]>}`;
}[keyof Group & (string | number)];

function themeOf(table: TokenTable, theme: 0 | 1): TokenTree {
  return Object.fromEntries(
    Object.entries(table).map(([key, value]) => {
      if (typeof value !== "object") return [key, value];
      return [key, isPair(value) ? value[theme] : themeOf(value, theme)];
    }),
  );
}

/**
 * The table holds no arrays but pairs, so being an array is enough to tell a leaf from a group.
 */
function isPair(value: object): value is readonly [string, string] {
  return Array.isArray(value);
}
