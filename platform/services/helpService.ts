/*
 * Serves help collections and articles, searches them, takes feedback on them and answers chat
 * questions. The articles come from readArticles, and articlesIn narrows them to one language for
 * the slug, search and chat handlers. Feedback and chat threads are the only things written, each
 * to a shelf of its own.
 */
import { randomUUID } from "node:crypto";
import type { HelpArticle } from "../../contracts/records/HelpArticle.ts";
import type { AiChatAnswer, AiChatRequest, HelpService } from "../../contracts/services/HelpService.ts";
import { defineService } from "../defineService.ts";
import { answerQuestion } from "../help/answerQuestion.ts";
import { HELP_COLLECTIONS } from "../help/HELP_COLLECTIONS.ts";
import { rankArticles } from "../help/rankArticles.ts";
import { readArticles, toHelpLanguage } from "../help/readArticles.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "./found.ts";

interface Thread {
  messages: (Pick<AiChatRequest, "question" | "context"> & Pick<AiChatAnswer, "answer">)[];
}

export const threadsOf = (store: RecordStore) => store.shelf<Thread>("helpThreads");
const feedbackOf = (store: RecordStore) =>
  store.shelf<{ articleId: string; feedbackType: string; comment?: string | undefined }>("helpFeedback");

const LONGEST_QUESTION = 2000;
const MOST_RESULTS = 20;

const articlesIn = (locale: unknown) =>
  readArticles().filter((article) => article.locale === toHelpLanguage(locale));

export const helpService = defineService<HelpService>({
  "/help/collections": {
    get: { open: () => ({ result: HELP_COLLECTIONS }) },
  },
  "/help/collections/{collectionId}": {
    get: {
      // The answer leaves out the collection's id and its list of article ids, and carries the
      // articles without their content. They keep the order of readArticles, not that of
      // articleIds, and an id without an article is dropped.
      open({ params }) {
        const {
          collectionId: _,
          articleIds,
          ...head
        } = found(HELP_COLLECTIONS.find(({ collectionId }) => collectionId === params.collectionId));
        const articles = readArticles().filter(({ articleId }) => articleIds.includes(articleId));
        return { result: { ...head, articles: articles.map(({ content, ...article }) => article) } };
      },
    },
  },
  "/help/articles/by-slug/{slug}/{locale}": {
    get: {
      open: ({ params: { slug, locale } }) => ({
        result: found(articlesIn(locale).find((article) => article.slug === slug)),
      }),
    },
  },
  "/help/articles/{articleId}/feedback": {
    post: {
      open({ params: { articleId }, body: { feedbackType, comment }, store, now }) {
        // Called only for its refusal: feedback on an unknown article ends in a 404 before
        // anything is stored.
        found(readArticles().find((article) => article.articleId === articleId));
        if (!["thumbs_up", "thumbs_down"].includes(feedbackType)) throw new Refusal(422, "No such feedback");
        // A fresh key each time, so a second opinion on the same article is added and does not
        // replace the first.
        feedbackOf(store).put("", randomUUID(), { articleId, feedbackType, comment }, now());
        return { success: true };
      },
    },
  },
  "/help/search": {
    post: {
      open({ body: { query, locale, tags = [], limit = MOST_RESULTS } }) {
        // An article must carry all the tags asked for. With no tags the test holds for each
        // article, and the whole language stays in.
        const tagged = articlesIn(locale).filter((article) =>
          tags.every((tag) => article.tags.includes(tag)),
        );
        // A missing or blank query skips the ranking and keeps the reading order. The limit cuts
        // the list only afterwards, so ranking sees all tagged articles.
        const result = query?.trim() ? rankArticles(query, tagged) : tagged;
        return {
          result: result.slice(0, limit).map((article) => ({ ...article, medias: listMedias(article) })),
        };
      },
    },
  },
  "/help/ai/chat": {
    post: {
      open({ body: { question, locale, context, threadId: asked }, store, now }) {
        if (typeof question !== "string" || question.trim() === "" || question.length > LONGEST_QUESTION) {
          throw new Refusal(422, `A question has 1 to ${LONGEST_QUESTION} characters`);
        }
        const known = asked === undefined ? undefined : threadsOf(store).get("", asked);
        // An id that is not on the shelf is not taken over: the chat goes on under a new one, and
        // the client has to send the returned threadId next time.
        const threadId = known && asked ? asked : randomUUID();
        const { answer, sources } = answerQuestion(question, toHelpLanguage(locale), articlesIn(locale));
        // The record is written whole, so the earlier messages are copied in front of the new one.
        const messages = [...(known?.messages ?? []), { question, context, answer }];
        threadsOf(store).put("", threadId, { messages }, now());
        return { answer, threadId, sources };
      },
    },
  },
});

/**
 * Finds Markdown images: ![Menu](menu.png) gives menu.png. The address ends at the first closing
 * parenthesis.
 */
const listMedias = ({ content }: HelpArticle) =>
  [...content.matchAll(/!\[[^\]]*\]\(([^)]*)\)/g)].map(([, url = ""]) => ({ type: "image" as const, url }));
