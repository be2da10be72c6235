/*
 * Draws both help widgets together and follows the way out of each: a question opens the assistant
 * in its store, an article changes the address.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { useAiAssistantStore } from "../../../help/records/useAiAssistantStore.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { AssistantQuestions } from "./AssistantQuestions.tsx";
import { WelcomeArticles } from "./WelcomeArticles.tsx";

test("home leads to the assistant, and to an article in its language", async () => {
  const { visits } = await drawInSalon(
    <>
      <AssistantQuestions />
      <WelcomeArticles />
    </>,
  );
  await page.getByRole("button", { name: "Explain my reports" }).first().click();
  expect(useAiAssistantStore.getState().isOpen).toBe(true);
  await page.getByText("How do I add a customer?").click();
  // The press does not wait for the navigation, so the last visit is polled.
  await expect.poll(() => visits.at(-1)).toBe("/helps/articles/add-a-customer/en");
});
