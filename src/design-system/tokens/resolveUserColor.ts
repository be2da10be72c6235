import { USER_COLOR_DARK_HEX, USER_COLOR_HEX } from "./USER_COLOR.ts";

const HEX = new Map<string, string>(Object.entries({ ...USER_COLOR_HEX, ...USER_COLOR_DARK_HEX }));

/** The shade of a user colour in a theme; undefined for a name that is none. A dark name is dark in both themes. */
export function resolveUserColor(theme: string, name: string): string | undefined {
  const isLightName = !name.endsWith("Dark");
  return HEX.get(theme === "dark" && isLightName ? `${name}Dark` : name);
}
