/*
 * Searches the help articles as a cached query and reshapes each one into a card item that keeps
 * its slug. Text, language and content type form the cache key, so each combination is kept apart.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import type { HelpCardItem } from "../../design-system/chat/HelpCardItem.ts";
import { callSearchHelp } from "./helpCalls.ts";

const CONTENT_TYPE = "help-article";
const MOST_ARTICLES = 20;

/** The articles of a language that fit a text; all of them for an empty one. */
export const useHelpSearch = (query: string, locale: string) =>
  useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.STATIC],
    queryKey: QUERY_KEYS.cms.contentSearch(query, locale, CONTENT_TYPE),
    queryFn: async (): Promise<(HelpCardItem & { slug: string })[]> => {
      const found = await callSearchHelp({ query, locale, limit: MOST_ARTICLES });
      // Takes `medias` out of the article and splits it in two: whatever is not of type "image"
      // lands among the videos.
      return found.map(({ medias = [], ...article }) => ({
        ...article,
        contentType: CONTENT_TYPE,
        images: medias.filter(({ type }) => type === "image"),
        videos: medias.filter(({ type }) => type !== "image"),
      }));
    },
  });
