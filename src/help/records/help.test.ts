import type { TFunction } from "i18next";
import { afterEach, expect, test, vi } from "vitest";
import { AI_ROUTE_CONTEXTS } from "./AI_ROUTE_CONTEXTS.ts";
import { findAiRouteContext, getAiPagePrompts } from "./aiRouteContext.ts";
import { askAssistant, describeAiFailure } from "./askAssistant.ts";
import { AiChatError } from "./callAiChat.ts";
import { buildChatSuggestions } from "./chatSuggestions.ts";
import { matchesHelpLocale, toHelpArticleLocale } from "./helpLanguages.ts";
import { isCheckoutPath } from "./isCheckoutPath.ts";
import { buildComposeMessage, buildConversationTail, buildWhatsappSupportLink } from "./supportMessages.ts";
import { useAiAssistantStore } from "./useAiAssistantStore.ts";

/** Writes a text as its key and what is put into it. */
const t = ((key: string, values: object = {}) =>
  [key, ...Object.values(values)].join(" ")) as unknown as TFunction;

// Runs after a failed test as well, so fake timers never reach the tests that follow.
afterEach(() => vi.useRealTimers());

// Each row holds the failure, the number of attempts and the text key at the end. The TypeError
// shows that the two rules differ: it is tried three times like a 503, but with no status to go by
// it ends in the generic text.
test.each([
  [new AiChatError(503), 3, "AiErrorServerUnavailable"],
  [new TypeError("Failed to fetch"), 3, "AiErrorGeneric"],
  [new AiChatError(422), 1, "AiErrorMessageInvalid"],
  [new AiChatError(429), 1, "AiErrorTooManyRequests"],
  [new AiChatError(404), 1, "AiErrorGeneric"],
  [new AiChatError(200), 1, "AiErrorGeneric"],
])("%s is tried %i times and ends as %s", async (failure, attempts, text) => {
  vi.useFakeTimers();
  // The fake timers replace Date too, so the times below are exact multiples of the pauses and not
  // measurements.
  const start = Date.now();
  const times: number[] = [];
  // The failing call takes the place of callAiChat through the second parameter. The catch is
  // attached before the timers run; otherwise the last failure would reject with nobody listening.
  const outcome = askAssistant({ question: "?", locale: "en" }, async () => {
    times.push(Date.now() - start);
    throw failure;
  }).catch((last: unknown) => last);
  await vi.runAllTimersAsync();
  // The very same object has to come out, so askAssistant may not wrap the failure;
  // describeAiFailure relies on its class and status.
  expect(await outcome).toBe(failure);
  // The pauses add up: the second attempt comes after 1000 ms, the third after 1000 + 2000 = 3000.
  // A failure that is not repeated leaves only the 0.
  expect(times).toEqual([0, 1000, 3000].slice(0, attempts));
  expect(describeAiFailure(failure)).toBe(text);
});

test("a second attempt that works is the answer", async () => {
  vi.useFakeTimers();
  // Fails on the first attempt and answers on any later one, so the outcome can only come from a
  // retry.
  const call = vi.fn().mockRejectedValueOnce(new AiChatError(500)).mockResolvedValue({ answer: "Yes" });
  const outcome = askAssistant({ question: "?", locale: "en" }, call);
  await vi.runAllTimersAsync();
  expect(await outcome).toEqual({ answer: "Yes" });
});

// "/customersx" begins with "/customers" but goes on with a letter, so it has no context.
// "/settings/bookings/bangsar" must not be taken for "/settings/booking", and a query may follow a
// prefix directly.
test.each([
  ["/customers/details/c1", "/customers/details"],
  ["/customers", "/customers"],
  ["/customersx", undefined],
  ["/settings/bookings/bangsar", "/settings/bookings"],
  ["/settings/booking?tab=1", "/settings/booking"],
])("on %s the assistant knows that it is in %s", (path, prefix) => {
  // Has to be changed together with the table whenever an entry is added or removed.
  expect(AI_ROUTE_CONTEXTS).toHaveLength(60);
  expect(findAiRouteContext(path)?.prefix).toBe(prefix);
});

test("an empty conversation offers two questions of the page, and always the ways to people", () => {
  // No path stands for a conversation without any questions of a page, which is not the same as a
  // path that is unknown.
  const offered = (path: string | undefined) =>
    buildChatSuggestions(path ? getAiPagePrompts(path, t) : [], t).map(({ label }) => label);
  const escapes = ["SupportReportBug", "SupportSuggestFeature"];
  expect(offered("/customers")).toEqual([
    "AiPromptHowToImportCustomers",
    "AiPromptHowToTagCustomer",
    ...escapes,
  ]);
  // An unknown path falls back to the three default keys, of which two are kept: the limit of four
  // less the two places held for reaching people.
  expect(offered("/nowhere")).toEqual(["HowToSetupServices", "HowToManageBookings", ...escapes]);
  expect(offered(undefined)).toEqual(escapes);
});

// The frame around the answer takes 23 characters, which leaves 577 for a text that just fits. One
// more and the tail is cut to 600, with the ellipsis added on top.
test("600 characters of a conversation go along whole, and 601 are cut", () => {
  const shell = "User: Why?\n\nAssistant: ";
  const fitting = "x".repeat(600 - shell.length);
  expect(buildConversationTail("Why?", fitting)).toBe(shell + fitting);
  expect(buildConversationTail("Why?", `${fitting}x`)).toBe(`${shell}${fitting}…`);
  // The emoji takes two UTF-16 units, so 23 + 576 + 2 makes 601 and the limit falls in the middle
  // of it. The half that is left must go as well, which leaves 599 characters and the ellipsis.
  expect(buildConversationTail("Why?", `${fitting.slice(1)}😀`)).toBe(`${shell}${fitting.slice(1)}…`);
  expect(buildConversationTail(undefined, "Hello")).toBe("Assistant: Hello");
});

test("a message to the support says where it comes from", () => {
  // A business name of blanks only counts as not set. The tail of the conversation is given to
  // both kinds, but only the support message is expected to carry it.
  const asked = { pageUrl: "/home", businessName: "  ", conversationTail: "User: Why?" };
  expect(buildComposeMessage(t, { kind: "support", ...asked })).toBe(
    "WhatsappSupportTemplate /home WhatsappBusinessNotSet\n\nWhatsappSupportContextHeader\nUser: Why?",
  );
  expect(buildComposeMessage(t, { kind: "bug", ...asked, businessName: "Melati" })).toBe(
    "WhatsappBugTemplate /home Melati ",
  );
  // Unencoded, the "&" in the text would end the parameter and lose the rest of the message.
  expect(buildWhatsappSupportLink("a & b", "https://chat.example")).toBe(
    "https://chat.example?text=a%20%26%20b",
  );
  // An address that already has a query is continued with "&", as a second "?" would not start a
  // new parameter.
  expect(buildWhatsappSupportLink("Hi", "https://chat.example?to=1")).toBe(
    "https://chat.example?to=1&text=Hi",
  );
});

// Only the language counts, not the region, and a collection that names no locale is shown to
// everyone.
test.each([
  ["zh-CN", "zh-TW", true],
  ["zh-CN", undefined, true],
  ["zh-CN", "en", false],
])("a reader of '%s' sees a collection in '%s': %s", (language, locale, isShown) => {
  expect(matchesHelpLocale(locale ? { locale } : {}, language)).toBe(isShown);
});

test("articles have three languages", () => {
  // The region is dropped, and a language without articles, an empty one and a missing one all
  // become English.
  expect(["ms-MY", "th", "", undefined].map(toHelpArticleLocale)).toEqual(["ms", "en", "en", "en"]);
});

test("the docked assistant is neither too narrow nor too wide, and the checkout has none", () => {
  // The store is used outside React here. The width is read through getState again after each
  // call, because a state taken earlier would still show the old one.
  const { setDockedWidth } = useAiAssistantStore.getState();
  const widths = [200, 500, 900].map((width) => {
    setDockedWidth(width);
    return useAiAssistantStore.getState().dockedWidth;
  });
  // Widths are held between 360 and 720: 200 is raised, 900 is lowered and 500 stays.
  expect(widths).toEqual([360, 500, 720]);
  // The path counts as the checkout by whole parts, so "/checkoutx" does not.
  expect(["/checkout", "/checkout/menu", "/checkoutx"].map(isCheckoutPath)).toEqual([true, true, false]);
});
