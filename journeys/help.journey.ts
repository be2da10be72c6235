// Questions about the dashboard: to the assistant, in the help centre, and to people when neither helps.
import type { Page, Request } from "playwright";
import { describe } from "vitest";
import type { AiChatRequest } from "../contracts/services/HelpService.ts";
import { VIEWPORTS } from "../tools/browser/openDashboard.ts";
import { expect, journey } from "./journey.ts";

const CHAT = "/help/ai/chat";

/**
 * The assistant has two shapes, a dialog over the page and a region docked beside it. Asking for
 * one of them therefore also checks which shape is shown.
 */
const assistant = (page: Page) => page.getByRole("dialog", { name: "AI Assistant" });
const dock = (page: Page) => page.getByRole("region", { name: "AI Assistant" });
/**
 * The search is limited to the main region, which keeps this button apart from others of the same
 * name elsewhere in the frame.
 */
const launcher = (page: Page) => page.getByRole("main").getByRole("button", { name: "AI Assistant" });
/**
 * Not tied to either shape, so it finds the conversation in the dialog, in the dock and on the
 * help page.
 */
const log = (page: Page) => page.getByRole("log");

/** The questions that the page sends from now on, each with the time at which it goes out. */
function watchQuestions(page: Page) {
  const asked: (AiChatRequest & { at: number })[] = [];
  page.on("request", (request: Request) => {
    // The time is written last, so it would win over a field of the same name in the question.
    if (request.url().includes(CHAT)) asked.push({ ...request.postDataJSON(), at: Date.now() });
  });
  // The caller gets the live list, which goes on growing as requests leave. It has to be called
  // before the first question, since earlier requests are not in it.
  return asked;
}

/**
 * Returns once Enter is pressed, not when an answer is there. Callers wait for the text they
 * expect in the log.
 */
async function ask(page: Page, question: string): Promise<void> {
  await page.getByRole("textbox", { name: "Chat prompt input" }).fill(question);
  await page.keyboard.press("Enter");
}

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey("asks the assistant without leaving the customers", async ({ page }) => {
    const asked = watchQuestions(page);
    await page.goto("/customers/list");
    await expect(launcher(page)).toBeVisible();
    await page.keyboard.press("Control+j");
    const suggestions = assistant(page).getByRole("button", { name: /How do I/ });
    await expect(suggestions).toHaveText([/How do I import customers\?/, /How do I tag a customer\?/]);

    await suggestions.first().click();
    await expect(log(page)).toContainText("Bring the list from your old system along in one file.");
    await expect(log(page).getByText("1 source")).toBeVisible();
    await ask(page, "flim zarg blorp");
    await expect(log(page)).toContainText("I found nothing about that");
    // Two answers stand in the log by now, one with a source and one that found nothing, but just
    // one of them may ask whether it helped.
    await expect(log(page).getByText("Did this answer your question?")).toHaveCount(1);
    await assistant(page).getByRole("button", { name: "New conversation" }).click();
    await ask(page, "How do I sell a package?");
    await expect(log(page)).toContainText("Packages are sold in the checkout");

    const context = "User is managing customers";
    // Comparing with a list also fixes its length, so exactly three questions went out. The second
    // must carry a thread, because it goes on with the first conversation.
    expect(asked).toMatchObject([
      { question: "How do I import customers?", context, locale: "en" },
      { question: "flim zarg blorp", context, threadId: expect.any(String) },
      { question: "How do I sell a package?", context },
    ]);
    // toMatchObject passes over fields that it is not told about, so the missing threads need a
    // check of their own. The first question opens a conversation, and the third does so again
    // after "New conversation".
    expect([asked[0]?.threadId, asked[2]?.threadId]).toEqual([undefined, undefined]);
  });

  journey("reaches a person when the assistant cannot answer", async ({ page, dashboard }) => {
    const asked = watchQuestions(page);
    await page.goto("/customers/list");
    await launcher(page).click();
    // No number of times is given, so the refusal stays in force for the question and its repeats
    // until lift() is called.
    dashboard.platform.faults.add({ path: CHAT, kind: "refuse", status: 503 });
    await ask(page, "How do I tag a customer?");
    await expect(log(page)).toContainText("I can't reach the assistant right now.");
    // The zeros only satisfy the types. With fewer than three requests the check of the length
    // fails first.
    const [first = 0, second = 0, third = 0] = asked.map(({ at }) => at);
    expect(asked).toHaveLength(3);
    // The repeats come after about one and then two seconds. The limits are ten milliseconds
    // lower, which leaves room for the inexact clock.
    expect(second - first).toBeGreaterThanOrEqual(990);
    expect(third - second).toBeGreaterThanOrEqual(1990);

    dashboard.platform.faults.lift();
    // The text has 501 × 4 = 2004 characters. The platform answers again by now, so this refusal
    // is about the message itself, and the count rises by just one, from three to four: it is not
    // repeated.
    await ask(page, "why ".repeat(501));
    await expect(log(page)).toContainText("That message couldn't be processed.");
    expect(asked).toHaveLength(4);

    await log(page).getByRole("button", { name: "Contact support" }).click();
    const message = assistant(page).getByRole("textbox", { name: "Contact support" });
    // The message is already filled in with the page and the business. It ends with the latest
    // question, cut short with an ellipsis.
    await expect(message).toHaveValue(/Page: http.+\/customers\/list\nBusiness: Seri Melati Hair & Spa\n/);
    await expect(message).toHaveValue(/\nUser: why why [^…]+…$/);
  });

  journey("docks the assistant beside the page, but never in the checkout", async ({ page }) => {
    await page.goto("/customers/list");
    await launcher(page).click();
    await ask(page, "How do I tag a customer?");
    await expect(log(page)).toContainText("Open the customer.");
    await assistant(page).getByRole("button", { name: "Dock to side" }).click();
    await expect(log(page)).toContainText("Open the customer.");

    // The function measures anew at each call, so it can be polled. A dock that is not visible has
    // no box and gives undefined.
    const width = async () => (await dock(page).boundingBox())?.width;
    expect(Math.round((await width()) ?? 0)).toBe(479);
    const { x = 0, y = 0 } = (await page.getByRole("separator", { name: "Panel width" }).boundingBox()) ?? {};
    // Three pixels to the right of its edge the pointer is on the narrow separator, and 300 down
    // it is clear of the top.
    await page.mouse.move(x + 3, y + 300);
    await page.mouse.down();
    // The pointer ends 900 pixels from the right edge, yet the dock is expected at 719, so the
    // drag runs into a limit. Several steps give the page moves in between, as from a real hand.
    await page.mouse.move(VIEWPORTS[1440].width - 900, y + 300, { steps: 5 });
    await page.mouse.up();
    await expect.poll(width).toBe(719);

    await page.setViewportSize(VIEWPORTS[390]);
    // On a small screen the dock turns into the dialog, and back again on a large one. The answer
    // must survive both changes.
    await expect(assistant(page)).toContainText("Open the customer.");
    await page.setViewportSize(VIEWPORTS[1440]);
    await expect(dock(page)).toContainText("Open the customer.");

    await page.reload();
    await expect(launcher(page)).toBeVisible();
    // A reload closes the dock but does not forget it. The launcher opens it docked again, at the
    // width that was dragged before.
    await expect(dock(page)).toBeHidden();
    await launcher(page).click();
    await expect.poll(width).toBe(719);

    await page.getByRole("link", { name: "Checkout" }).first().click();
    await expect(page).toHaveURL(/\/checkout/);
    // Waits for the checkout to be drawn. The checks below look for things that are absent, and
    // would pass on a page that is still blank.
    await expect(page.getByRole("button", { name: /^Continue/ }).first()).toBeVisible();
    await expect(dock(page)).toBeHidden();
    await expect(page.getByRole("separator", { name: "Panel width" })).toBeHidden();
    await expect(launcher(page)).toHaveCount(0);
    // The shortcut is pressed where the assistant must not appear. The dock was open on arrival
    // and has to be open again among the customers, so the keys may not have closed it meanwhile.
    await page.keyboard.press("Control+j");
    await page.getByRole("link", { name: "Customers" }).first().click();
    await expect(dock(page)).toBeVisible();
  });
});

describe("a visitor without a sign-in", () => {
  // No role is named, so nobody is signed in.
  journey.override("visit", { language: "zh-CN" });

  journey("finds help in Chinese, and asks a question once", async ({ page }) => {
    const asked = watchQuestions(page);
    const tokens: (string | undefined)[] = [];
    page.on("request", (request) => {
      // A request without the header adds undefined to the list instead of being skipped. The last
      // check needs these entries.
      if (request.url().includes("/services/")) tokens.push(request.headers().authorization);
    });
    await page.goto("/helps");
    const collections = page.getByRole("button", { name: /→$/ });
    await expect(collections).toHaveCount(4);
    await expect(page.getByRole("button", { name: "顾客与预约 →" })).toBeVisible();
    // Four collections exist in Chinese and ten in all languages together. The wider choice has to
    // outlast the reload.
    await page.getByRole("button", { name: "所有语言" }).click();
    await expect(collections).toHaveCount(10);
    await page.reload();
    await expect(collections).toHaveCount(10);

    await page.getByRole("button", { name: "怎么添加顾客？" }).click();
    await page.keyboard.press("Tab");
    await page.getByRole("button", { name: "发送消息" }).click();
    await expect(log(page)).toContainText("两步就好，只需要填名称。");
    // The question came along from the page before. Neither the reload nor going back and forward
    // may send it again, which the count of one shows at the end.
    await page.reload();
    await expect(page.getByText("今天有什么可以帮您？")).toBeVisible();
    await page.goBack();
    await expect(collections.first()).toBeVisible();
    await page.goForward();
    await expect(page.getByText("今天有什么可以帮您？")).toBeVisible();
    expect(asked).toHaveLength(1);

    // The address asks for Thai, and the article is expected to appear in English.
    await page.goto("/helps/articles/manage-bookings/th");
    await expect(page.getByRole("heading", { name: "How do I manage bookings?" })).toBeVisible();
    await page.getByRole("link", { name: "a no-show" }).click();
    await expect(page).toHaveURL(/#a-no-show$/);
    await expect(page.getByRole("button", { name: "AI 助手" })).toHaveCount(0);
    // The set must hold undefined and nothing else. That takes at least one request to the
    // services, and none with a token.
    expect([...new Set(tokens)]).toEqual([undefined]);
  });
});
