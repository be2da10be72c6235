import type { TokenPath } from "./THEME_TOKENS.ts";

/** `tokenVar("color.text.default")` is "var(--color-text-default)". A path known only at run time is not checked. */
export function tokenVar<Path extends string>(path: Path & PathOfToken<Path>): string {
  return `var(--${path.replaceAll(".", "-")})`;
}

// Each path must be able to name a token: a slip of the pen fits none.
type PathOfToken<Path extends string> = Path extends unknown
  ? Extract<TokenPath, Path> extends never
    ? never
    : Path
  : never;
