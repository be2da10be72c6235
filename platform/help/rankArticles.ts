// Finds articles by the words that they share with a question. Nothing here understands either of them.
import type { HelpArticle } from "../../contracts/records/HelpArticle.ts";

/** The share of the question's weight that an article has to hold. Below, it is about something else. */
const LEAST_SHARE = 0.4;
/** What a word counts that an article uses without being about it. */
const MENTIONED = 0.35;

/** These say that something is asked, not what about. */
const FILLERS = new Set(
  `a about add am an and any are at can could create do does for from get handle have how i if in is it manage me my
  need of on or our please should so tell that the their them there this to up us want was we what when where which who
  will with would you your ada adalah anda apa apakah atau bagaimana bagi boleh cara dalam dan dapat dari daripada di
  hendak ia ini itu kami ke kepada mahu mana menambah mencipta mengurus mereka oleh pada perlu saya sila tolong untuk
  yang`.split(/\s+/),
);
const CHINESE_FILLERS =
  /请问|如何|怎么样|怎么|怎样|什么|哪里|可以|其他|添加|创建|管理|处理|查看|我的|我们|我|您|你|想要|想|要|请|吗|呢|的|了|把|给|从/g;

/** The best first; those of one language. */
export function rankArticles(question: string, articles: readonly HelpArticle[]): HelpArticle[] {
  const texts = articles.map((article) => {
    const headings = article.content.match(/^#.*$/gm) ?? [];
    const topic = [article.title, article.summary, ...headings].join(" ");
    return {
      article,
      topic: toWords(topic),
      text: toWords(`${topic} ${withoutPictures(article.content)}`),
    };
  });
  const asked = [...toWords(question)].map((word) => {
    const found = texts.filter(({ text }) => text.has(word)).length;
    // A word that stands in few articles says more than one that stands in all.
    return { word, weight: Math.log(1 + articles.length / (found || 0.5)) };
  });
  const whole = asked.reduce((sum, { weight }) => sum + weight, 0);
  return texts
    .map(({ article, topic, text }) => {
      const held = asked.map(
        ({ word, weight }) => (topic.has(word) ? 1 : text.has(word) ? MENTIONED : 0) * weight,
      );
      return { article, share: held.reduce((sum, weight) => sum + weight, 0) / whole };
    })
    .filter(({ share }) => share >= LEAST_SHARE)
    .sort((one, other) => other.share - one.share)
    .map(({ article }) => article);
}

/** Chinese has no spaces: there, pairs of characters take the place of words. */
function toWords(text: string): Set<string> {
  const lower = text.toLowerCase();
  const words = (lower.match(/[\p{Script=Latin}\p{N}]+/gu) ?? []).filter((word) => !FILLERS.has(word));
  const runs = lower.replace(CHINESE_FILLERS, " ").match(/\p{Script=Han}+/gu) ?? [];
  return new Set([...words.map(toStem), ...runs.flatMap(toPairs)]);
}

/** "bookings" and "booking" are "book". */
const toStem = (word: string) => word.replace(/(?<=.{3})(ing)?s?$/, "");

const toPairs = (run: string) =>
  run.length === 1 ? [run] : Array.from({ length: run.length - 1 }, (_, at) => run.slice(at, at + 2));

export const withoutPictures = (markdown: string) => markdown.replace(/!\[[^\]]*\]\([^)]*\)\s*/g, "");
