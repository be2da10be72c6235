/*
 * Answers a question with the summary and text of the help article that ranks best, and names the
 * articles found as sources. The ranking does the choosing; this code only cuts the list, adapts
 * the text to a conversation and adds where it comes from. The articles passed in should be of the
 * given language, since only the fixed texts are chosen by it.
 */
import type { HelpArticle } from "../../contracts/records/HelpArticle.ts";
import type { AiChatAnswer } from "../../contracts/services/HelpService.ts";
import { rankArticles, withoutPictures } from "./rankArticles.ts";
import type { HelpLanguage } from "./readArticles.ts";

const MOST_SOURCES = 3;

const TEXTS: Record<HelpLanguage, { nothingFound: string; origin: string }> = {
  en: {
    nothingFound: "I found nothing about that in the help articles. Try other words, or ask our support.",
    origin: "This answer comes from a search of the help articles.",
  },
  zh: {
    nothingFound: "帮助文章里找不到相关内容。请换个说法，或联系客服。",
    origin: "此回答来自对帮助文章的搜索。",
  },
  ms: {
    nothingFound:
      "Saya tidak menemui apa-apa tentang itu dalam artikel bantuan. Cuba perkataan lain, atau tanya sokongan kami.",
    origin: "Jawapan ini datang daripada carian dalam artikel bantuan.",
  },
};

/** No language model: the text of the article that fits best. */
export function answerQuestion(
  question: string,
  language: HelpLanguage,
  articles: readonly HelpArticle[],
): Pick<AiChatAnswer, "answer" | "sources"> {
  const { nothingFound, origin } = TEXTS[language];
  // The list comes best first and without weak matches. If it is empty, the answer says so, with
  // no sources but still with the note on its origin.
  const found = rankArticles(question, articles).slice(0, MOST_SOURCES);
  const [best] = found;
  const text = best ? `${best.summary}\n\n${toMessage(best.content)}` : nothingFound;
  return {
    answer: `${text}\n\n*${origin}*`,
    sources: found.map(({ slug, title }) => ({ slug, title })),
  };
}

/** A conversation has neither pictures nor places to jump to. */
const toMessage = (content: string) =>
  withoutPictures(content)
    .replace(/^.*\]\(#.*\n\n/m, "")
    .replace(/^## /gm, "#### ");
