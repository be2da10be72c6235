/*
 * Checks the help articles against the dashboard's own texts and the collections, and then the
 * chat and the search through a client of the service. The tests share one platform, so threads
 * made by one question remain for the next.
 */
import { readFileSync } from "node:fs";
import { afterAll, expect, test } from "vitest";
import type { AiChatRequest, HelpService } from "../../contracts/services/HelpService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { threadsOf } from "../services/helpService.ts";
import { HELP_COLLECTIONS } from "./HELP_COLLECTIONS.ts";
import { readArticles } from "./readArticles.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const help = openClient<HelpService>(platform, "help");
const ask = (question: string, fields: Partial<AiChatRequest> = {}) =>
  help.POST("/help/ai/chat", { body: { question, locale: "en", ...fields } });

// The articles' locale and the folder of the dashboard's texts are named differently, hence the
// pairs.
test.each([
  ["en", "en"],
  ["zh", "zh-CN"],
  ["ms", "ms-MY"],
])("in the articles in '%s', words in bold stand on the dashboard's screens", (locale, folder) => {
  const file = new URL(`../../public/locales/${folder}/app.json`, import.meta.url);
  const texts: string[] = Object.values(JSON.parse(readFileSync(file, "utf8")));
  // "Create {{field}}" is "Create Customer" on one of them.
  const forms = texts
    .filter((text) => /^[^{]+\{\{\w+\}\}[^{]*$/.test(text))
    .map((text) => text.split(/\{\{\w+\}\}/));
  // "Create {{field}}" is split into "Create " and "", so any label that begins with "Create "
  // passes. Texts that begin with a placeholder are not among the forms, as they would let through
  // too much.
  const isShown = (label: string) =>
    texts.includes(label) ||
    forms.some(([start = "", end = ""]) => label.startsWith(start) && label.endsWith(end));
  const labels = readArticles()
    .filter((article) => article.locale === locale)
    .flatMap(({ content }) => [...content.matchAll(/\*\*(.+?)\*\*/g)].map(([, label = ""]) => label));
  // Guards against a pattern that no longer finds the bold words.
  expect(labels.length).toBeGreaterThan(40);
  // Only names of keys may be missing from the screens. They stand in the order in which the
  // articles first use them, because a Set keeps that order.
  expect([...new Set(labels)].filter((label) => !isShown(label))).toEqual(["Ctrl", "J", "⌘"]);
});

test("every article lies in one collection", () => {
  const listed = HELP_COLLECTIONS.flatMap(({ articleIds }) => articleIds);
  // Sorted lists are compared, not sets, so an article listed twice fails as well as one left out
  // or an id without an article.
  expect(listed.sort()).toEqual(
    readArticles()
      .map(({ articleId }) => articleId)
      .sort(),
  );
});

test.each([
  ["How do I add a customer?", "en", "add-a-customer"],
  ["how can i SELL packages", "en", "sell-a-package"],
  ["Explain my reports", "en", "explain-my-reports"],
  ["How do I add an expense?", "en", "record-an-expense"],
  ["How do I categorize expenses?", "en", "record-an-expense"],
  ["How do I track commissions?", "en", "set-commissions"],
  ["How do I feed a horse?", "en", undefined],
  ["怎么导入顾客？", "zh-CN", "import-customers"],
  ["Bagaimana saya mengurus tempahan?", "ms-MY", "manage-bookings"],
  ["flim zarg blorp", "en", undefined],
])("'%s' in '%s' is answered from %s", async (question, locale, slug) => {
  const { data } = await ask(question, { locale });
  expect(data?.sources?.[0]?.slug).toBe(slug);
  // The note on the origin closes each answer, also when nothing was found.
  expect(data?.answer).toMatch(/\*.*(help articles|帮助文章|artikel bantuan).*\*$/);
});

test("a conversation goes on in its thread, and a question of 2,001 characters is refused", async () => {
  const first = await ask("How do I tag a customer?", { context: "User is managing customers" });
  const threadId = first.data?.threadId ?? "";
  expect((await ask("x".repeat(2001), { threadId })).response.status).toBe(422);
  expect((await ask("And a package?", { threadId })).data?.threadId).toBe(threadId);
  // An array has to match in length too, so this also shows that the refused question left no
  // message in the thread.
  expect(threadsOf(platform.store).get("", threadId)?.messages).toMatchObject([
    { question: "How do I tag a customer?", context: "User is managing customers" },
    { question: "And a package?" },
  ]);
  // A thread id that is not known is not taken over; the question gets a thread of its own.
  expect((await ask("Hello", { threadId: "of-nobody" })).data?.threadId).not.toBe("of-nobody");
});

test("an empty search gives the articles of the language in their order, cut to the limit", async () => {
  const search = async (body: object) =>
    (await help.POST("/help/search", { body: { query: "", locale: "en", ...body } })).data?.result;
  expect((await search({ limit: 2 }))?.map(({ slug }) => slug)).toEqual([
    "add-a-customer",
    "import-customers",
  ]);
  expect((await search({ tags: ["Appointments"] }))?.map(({ medias }) => medias?.length)).toEqual([1]);
  // There are no articles in "th", so the English ones are searched.
  expect(await search({ query: "export", locale: "th" })).toMatchObject([
    { slug: "export-a-report", locale: "en" },
  ]);
});
