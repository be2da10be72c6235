/*
 * Sends the help requests through helpApi and unwraps each answer with takeBody. Every request
 * waits for describeCaller first, so the token is asked for anew each time. A body that lacks the
 * field being read yields a default instead: an empty list, null or false, according to the call.
 * The hooks of useHelpContent and useHelpSearch use the reading calls as their query functions.
 */
import type { HelpArticle } from "../../../contracts/records/HelpArticle.ts";
import type { HelpSearch } from "../../../contracts/services/HelpService.ts";
import { getIdToken } from "../../core/identity/getIdToken.ts";
import { helpApi } from "../../core/services/serviceClients.ts";
import { takeBody } from "../../core/services/takeAnswer.ts";

/** The help service answers the signed-out as well. */
export async function describeCaller() {
  const token = await getIdToken();
  // Without a token the object stays empty, so no Authorization header is added, not even a bare
  // "Bearer".
  return token ? { Authorization: `Bearer ${token}` } : {};
}

export async function callListHelpCollections() {
  const { result = [] } = await takeBody(
    helpApi.GET("/help/collections", { headers: await describeCaller() }),
  );
  return result;
}

/** Null without such a collection. */
export async function callGetHelpCollection(collectionId: string) {
  // The default replaces undefined alone. A rejection of takeBody passes through to the caller,
  // where nullIfNotFound sorts it out.
  const { result = null } = await takeBody(
    helpApi.GET("/help/collections/{collectionId}", {
      params: { path: { collectionId } },
      headers: await describeCaller(),
    }),
  );
  return result;
}

/** `locale` is the language alone: "zh". */
export async function callGetHelpArticleBySlug(slug: string, locale: string): Promise<HelpArticle | null> {
  const { result = null } = await takeBody(
    helpApi.GET("/help/articles/by-slug/{slug}/{locale}", {
      params: { path: { slug, locale } },
      headers: await describeCaller(),
    }),
  );
  return result;
}

export async function callSubmitHelpArticleFeedback(
  articleId: string,
  feedbackType: "thumbs_up" | "thumbs_down",
): Promise<boolean> {
  // Only an answer that says so counts as success; a body without the field gives false.
  const { success = false } = await takeBody(
    helpApi.POST("/help/articles/{articleId}/feedback", {
      params: { path: { articleId } },
      body: { feedbackType },
      headers: await describeCaller(),
    }),
  );
  return success;
}

export async function callSearchHelp(search: HelpSearch) {
  const { result = [] } = await takeBody(
    helpApi.POST("/help/search", { body: search, headers: await describeCaller() }),
  );
  return result;
}
