import type { TFunction } from "i18next";
import { AI_ROUTE_CONTEXTS, DEFAULT_AI_PROMPT_KEYS } from "./AI_ROUTE_CONTEXTS.ts";
import type { PagePrompt } from "./chatSuggestions.ts";

/** The longest beginning of the path that ends where one of its parts does. */
export function findAiRouteContext(path: string) {
  const matching = AI_ROUTE_CONTEXTS.filter(
    ({ prefix }) => path.startsWith(prefix) && ["", "/", "?", "#"].includes(path.charAt(prefix.length)),
  );
  return matching.toSorted((one, other) => other.prefix.length - one.prefix.length)[0] ?? null;
}

export const getAiPageContext = (path: string): string | null => findAiRouteContext(path)?.context ?? null;

/** Questions that fit the page. */
export const getAiPagePrompts = (path: string, t: TFunction): PagePrompt[] =>
  (findAiRouteContext(path)?.promptKeys ?? DEFAULT_AI_PROMPT_KEYS).map((key) => ({
    id: key,
    label: t(key),
    value: t(key),
  }));
