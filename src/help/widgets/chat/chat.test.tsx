/*
 * Runs the chat thread in a browser against answers that each test releases by hand, or with no
 * answer at all. Conversation keeps the chat state above the thread, so the tests can take the
 * thread away and bring it back. They check late answers, the place of the feedback row, and that
 * drafts and letters survive.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AiChatAnswer } from "../../../../contracts/services/HelpService.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { answerInstead } from "../../../testing/sessionTestTools.tsx";
import { useAiChat } from "../../records/useAiChat.ts";
import { ChatThread } from "./ChatThread.tsx";

/**
 * The thread shows either the chat input or the letter, so this one locator finds whichever box is
 * there.
 */
const box = page.getByRole("textbox");
const log = page.getByRole("log");
const readLog = () => log.query()?.textContent;

function Conversation() {
  // The hook sits outside the part that closes, as it does in the panel. Inside ChatThread,
  // closing would lose the messages and drafts.
  const chat = useAiChat({ locale: "en" });
  const [isClosed, setClosed] = useState(false);
  return (
    <>
      {!isClosed && <ChatThread chat={chat} />}
      <button type="button" onClick={chat.clearConversation}>
        Clear
      </button>
      <button type="button" onClick={() => setClosed(!isClosed)}>
        Open or close
      </button>
      <output>{chat.threadId ?? "no thread"}</output>
    </>
  );
}

/** Each call answers when it is told to. */
function holdAnswers() {
  // One resolver for each request, in the order in which the requests came.
  const held: ((answer: AiChatAnswer) => void)[] = [];
  answerInstead("/help/ai/chat", () => {
    const { promise, resolve } = Promise.withResolvers<Response>();
    held.push((answer) => resolve(Response.json(answer)));
    return promise;
  });
  // A click returns before its request has arrived, so this waits for it first. For place 1 it
  // waits until two requests are held.
  return async (place: number, answer: AiChatAnswer) => {
    await expect.poll(() => held.length).toBeGreaterThan(place);
    held[place]?.(answer);
  };
}

async function ask(question: string) {
  await box.fill(question);
  await page.getByRole("button", { name: "Send message" }).click();
}

test("an answer that comes after its conversation was cleared opens no thread", async () => {
  const answer = holdAnswers();
  await drawInSalon(<Conversation />);
  await ask("First?");
  await expect.element(page.getByRole("progressbar")).toBeVisible();
  await page.getByRole("button", { name: "Clear" }).click();
  await ask("Second?");
  // The first request is answered although its conversation is gone. The output element has the
  // role of a status, and has to go on saying "no thread".
  await answer(0, { answer: "Too late", threadId: "old" });
  await expect.element(page.getByRole("status")).toHaveTextContent("no thread");
  await answer(1, { answer: "**In** time", threadId: "new" });
  // The stars are missing from the text, so the answer was drawn as Markdown.
  await expect.poll(readLog).toContain("Second?In time");
  await expect.element(page.getByRole("status")).toHaveTextContent("new");
});

test("the last answer alone is asked about, and thanks for the reply stay with it", async () => {
  const answer = holdAnswers();
  await drawInSalon(<Conversation />);
  await ask("One?");
  await answer(0, { answer: "First answer", sources: [] });
  const helped = log.getByRole("button", { name: "Yes, this helped" });
  await expect.element(helped).toBeVisible();
  await ask("Two?");
  // While the second answer is awaited, the row still stands between the first answer and the new
  // question.
  await expect.poll(readLog).toMatch(/First answer.*this helped.*Two\?/);
  await answer(1, { answer: "Second answer", sources: [{ slug: "a", title: "Article" }] });
  // Nothing stands between "First answer" and "Two?" any more, so the row has moved on to the
  // second answer.
  await expect.poll(readLog).toContain("First answerTwo?Second answer1 source");
  await helped.click();
  await expect.poll(readLog).toMatch(/Thanks for the feedback!$/);
});

test("a half-written message and a half-typed question stay with their conversation", async () => {
  await drawInSalon(<Conversation />);
  const press = (name: string | RegExp) => page.getByRole("button", { name }).click();
  await box.fill("How do I");
  await press(/Report a bug/);
  await box.fill("The till is");
  await press("Open or close");
  await press("Open or close");
  await expect.element(box).toHaveValue("The till is");
  await press("Back");
  await expect.element(box).toHaveValue("How do I");
  await press(/Report a bug/);
  await expect.element(box).toHaveValue("The till is");
});

test("a message that was handed to WhatsApp says so until it is edited, and the next one begins anew", async () => {
  // Returning null keeps a real tab from opening, and the spy records the address.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await drawInSalon(<Conversation />);
  const button = (name: string | RegExp) => page.getByRole("button", { name });
  await button(/Request a feature/).click();
  await box.fill("Darker nights");
  await button("Send").click();
  expect(open.mock.lastCall?.[0]).toContain("text=Darker%20nights");
  await button("Open or close").click();
  await button("Open or close").click();
  await expect.element(page.getByText(/ready in WhatsApp/)).toBeVisible();
  // The edit takes the sent mark away, which brings back the button named "Send" for the next
  // line.
  await box.fill("Darker nights, please");
  await button("Send").click();
  await expect.element(button("Open WhatsApp again")).toBeVisible();
  await button("Back").click();
  await button(/Request a feature/).click();
  // Going back and choosing the kind again passes through beginLetter, which does not bring back a
  // letter that was sent.
  await expect.element(box).toHaveValue(expect.stringContaining("What I would like to see"));
});
