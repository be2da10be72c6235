/*
 * Reads collections and single articles through useQuery, all under the same STATIC cache options.
 * The hooks for one collection or one article stay disabled while its id or slug is empty, so a
 * component may call them before it knows what to show. Their calls run through nullIfNotFound.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { callGetHelpArticleBySlug, callGetHelpCollection, callListHelpCollections } from "./helpCalls.ts";

const STATIC = CACHE_POLICY_OPTIONS[CACHE_POLICY.STATIC];

export const useHelpCollections = () =>
  useQuery({ ...STATIC, queryKey: QUERY_KEYS.cms.collectionsList(), queryFn: callListHelpCollections });

/** The data is null when there is no such collection. */
export const useHelpCollection = (collectionId = "") =>
  useQuery({
    ...STATIC,
    queryKey: QUERY_KEYS.cms.collectionById(collectionId),
    queryFn: () => nullIfNotFound(callGetHelpCollection(collectionId)),
    enabled: collectionId !== "",
  });

interface HelpArticleReader {
  slug: string | undefined;
  /** The language alone. */
  locale: string;
  enabled?: boolean;
}

/** The data is null when there is no such article. */
export const useHelpArticle = ({ slug = "", locale, enabled = true }: HelpArticleReader) =>
  useQuery({
    ...STATIC,
    queryKey: QUERY_KEYS.cms.singleHelp(slug, locale),
    queryFn: () => nullIfNotFound(callGetHelpArticleBySlug(slug, locale)),
    enabled: enabled && slug !== "",
  });

/**
 * Declared below the hooks that use it, which works because the query functions run only after the
 * module has loaded.
 */
const nullIfNotFound = <Answer>(call: Promise<Answer>): Promise<Answer | null> =>
  call.catch((failure: unknown) => {
    if (isNotFound(failure)) return null;
    // Thrown again so that useQuery sees an error; swallowed here, an outage would look like a
    // missing article.
    throw failure;
  });
