// What the assistant costs a page before anybody opens it, and what a long conversation costs whoever types below it.
import type { Bench } from "./Bench.ts";

const QUESTIONS = 50;
const LETTERS = 40;

/**
 * Counts the scripts that the list loads by itself, then opens the assistant, fills a
 * conversation, and only then watches what typing does to it.
 */
export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  const scripts: string[] = [];
  page.on("request", (request) => {
    if (request.resourceType() === "script") scripts.push(request.url());
  });
  // The answer comes from here at once and is the same each time, so the conversation has a known
  // length and no server's speed enters the figures.
  await page.route("**/help/ai/chat", (route) =>
    route.fulfill({
      json: { answer: "Open **Customers** and press\n\n1. this\n2. that", threadId: "bench" },
    }),
  );
  await page.goto("/customers/list");
  await page.locator("tbody tr").first().waitFor();
  await page.waitForTimeout(3000);
  // Taken before the assistant is opened, since the shortcut below loads these files.
  const early = scripts.filter((url) => /AiAssistantPanel|Chat(Thread|Input)|Article-/.test(url)).length;
  await page.keyboard.press("Control+j");
  const box = page.getByRole("dialog", { name: "AI Assistant" }).getByRole("textbox");
  await box.waitFor();
  // Guards the figure above: if the pattern matched nothing even now, a count of 0 would prove
  // nothing.
  const late = scripts.filter((url) => /AiAssistantPanel/.test(url)).length;
  if (late === 0) throw new Error("The assistant's code has another name now");

  const messages = page.getByRole("log").locator("> div > div");
  // Each question adds two messages. After the first they stand at 0 and 1 and the row below them
  // at 2, which is what nth(2 * question) waits for.
  for (let question = 1; question <= QUESTIONS; question++) {
    await box.fill(`Question ${question}`);
    await box.press("Enter");
    // The row that asks whether the answer helped comes last.
    await messages.nth(2 * question).waitFor();
    await page.waitForFunction(() => document.querySelector("[role=dialog] textarea")?.textContent === "");
  }
  // The handle refers to an object that stays in the page, where the observers go on writing to
  // it. They start after the last answer, so building the conversation is not counted.
  const typed = await page.evaluateHandle(() => {
    const seen = { changes: 0, longest: 0 };
    const log = document.querySelector("[role=log]");
    if (!log) throw new Error("There is no conversation");
    const all = { subtree: true, childList: true, attributes: true, characterData: true };
    new MutationObserver((changes) => {
      seen.changes += changes.length;
    }).observe(log, all);
    new PerformanceObserver((list) => {
      // Events shorter than the threshold of 16 ms are not reported; if all are, longest stays 0.
      for (const { duration } of list.getEntries()) seen.longest = Math.max(seen.longest, duration);
    }).observe({ type: "event", durationThreshold: 16 } as PerformanceObserverInit);
    return seen;
  });
  await box.pressSequentially("x".repeat(LETTERS), { delay: 30 });
  // Observers report with a delay, so the last letters need a moment before the numbers are copied
  // out of the page.
  await page.waitForTimeout(500);
  const { changes, longest } = await typed.jsonValue();
  return [
    ["files of the chat that the customers' list loads before the assistant opens", early, 0],
    [`changes in a conversation of ${2 * QUESTIONS} messages while somebody types below it`, changes, 0],
    ["ms that the slowest letter takes to show there", longest, 100],
  ];
};
