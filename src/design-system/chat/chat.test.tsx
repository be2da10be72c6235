/*
 * Checks the chat parts in a real browser: the prompt input, the ready-made prompts, the help
 * cards and the avatar. Elements are mostly found by role and visible name, so the English texts
 * are part of what is checked. The tests of the prompt input share drawPrompt, which plays the
 * owner that holds the text and the attachments.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Avatar, type AvatarProps } from "./Avatar.tsx";
import { ChatPromptInput, type ChatPromptInputProps } from "./ChatPromptInput.tsx";
import { HelpSuggestionCard } from "./HelpSuggestionCard.tsx";
import type { PromptAttachment } from "./PromptAttachment.ts";
import { PromptChips } from "./PromptChips.tsx";

/**
 * Locators look the element up at each use, so they can stand here before anything is rendered.
 */
const box = page.getByRole("textbox");
const send = page.getByRole("button", { name: "Send message" });
const attach = page.getByRole("button", { name: "Attach file" });

/**
 * Renders the input with a small owner around it, since its value and attachments come from
 * outside. The returned functions let a test change props and read the state.
 */
async function drawPrompt(props: Partial<ChatPromptInputProps> = {}) {
  const onSubmit = vi.fn();
  // Written on each render, so getHeld gives the attachments as last rendered.
  let held: PromptAttachment[] = [];
  function Prompt(changes: Partial<ChatPromptInputProps>) {
    const [value, setValue] = useState("");
    const [attachments, setAttachments] = useState<PromptAttachment[]>([]);
    held = attachments;
    const state = { value, onChange: setValue, attachments, onAttachmentsChange: setAttachments };
    // The order matters: a test's props override the defaults before them, and later changes
    // override both.
    return <ChatPromptInput {...state} allowAttachments onSubmit={onSubmit} {...props} {...changes} />;
  }
  const { rerender } = await render(<Prompt />, { wrapper: GalleryStage });
  // The component type stays the same, so a change keeps the typed text and the attachments. Each
  // call replaces the changes of the one before.
  return { onSubmit, change: (changes: object) => rerender(<Prompt {...changes} />), getHeld: () => held };
}

test("Enter sends a text, but neither blanks nor a word that is being put together", async () => {
  const { onSubmit, change } = await drawPrompt();
  await userEvent.type(box, "  {Enter}");
  await expect.element(send).toBeDisabled();
  await userEvent.type(box, "订金");
  const enter = { key: "Enter", bubbles: true, cancelable: true };
  // While an input method is composing a word, Enter confirms the word and must not send. Browsers
  // mark such a key press by isComposing or by keyCode 229, so each is tried alone.
  box.element().dispatchEvent(new KeyboardEvent("keydown", { ...enter, isComposing: true }));
  box.element().dispatchEvent(new KeyboardEvent("keydown", { ...enter, keyCode: 229 }));
  await userEvent.keyboard("{Shift>}{Enter}{/Shift}");
  expect(onSubmit).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter}");
  // The text arrives untrimmed: the two blanks typed first, the word, and the line break from
  // Shift+Enter. The list of calls also proves that it was sent just once.
  expect(onSubmit.mock.calls).toEqual([["  订金\n"]]);

  await change({ loading: true });
  await userEvent.keyboard("{Enter}");
  await expect.element(send).toBeDisabled();
  await expect.element(attach).toBeDisabled();
  await change({ multiline: false });
  await userEvent.keyboard("{Enter}");
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

test("the box grows with its text up to 200 px and shrinks again", async () => {
  await drawPrompt({ maxLength: 100 });
  const getHeight = () => box.element().clientHeight;
  const oneRow = getHeight();
  // 19 times 5 characters make 95, which is under the limit of 100 and gives the counter "95/100".
  // The 20 rows are enough to reach the greatest height.
  await box.fill("line\n".repeat(19));
  expect(getHeight()).toBe(200);
  await expect.element(page.getByText("95/100")).toBeVisible();
  await box.fill("");
  expect(getHeight()).toBe(oneRow);
});

test("a file can be picked twice, is enough to send, and can be removed", async () => {
  const { onSubmit, getHeld } = await drawPrompt();
  const picker = document.querySelector("input[type=file]") ?? document.body;
  const picture = new File(["x"], "bob.png", { type: "image/png" });
  // The same file is picked again on purpose: the count must reach 1 and then 2. It is polled
  // because the state follows the upload with a delay.
  for (let time = 1; time <= 2; time++) {
    await userEvent.upload(picker, [picture]);
    await expect.poll(() => getHeld().length).toBe(time);
  }
  const [first, second] = getHeld();
  expect(first).toMatchObject({ name: "bob.png", type: "image" });
  // Name and content are equal, so only the id tells the two apart when one is removed.
  expect(first?.id).not.toBe(second?.id);
  await page.getByRole("button", { name: "Remove bob.png" }).first().click();
  expect(getHeld()).toEqual([second]);
  // A revoked object URL can no longer be fetched, which shows that removing an attachment also
  // releases its preview.
  await expect(fetch(first?.previewUrl ?? "")).rejects.toThrow();
  await send.click();
  // No text was typed; the attachment that is left is what allows sending.
  expect(onSubmit).toHaveBeenCalledWith("");
});

test("of seven prompts three show, then all", async () => {
  const onPromptClick = vi.fn();
  // The extra field value is there to show that it comes back with the press.
  const prompts = [1, 2, 3, 4, 5, 6, 7].map((id) => ({ id: `${id}`, label: `Prompt ${id}`, value: id }));
  await render(<PromptChips prompts={prompts} maxVisible={3} onPromptClick={onPromptClick} />, {
    wrapper: GalleryStage,
  });
  // The pattern leaves out the "Show 4 more..." button, so only prompts are counted.
  const offered = page.getByRole("button", { name: /^Prompt/ });
  expect(offered.elements()).toHaveLength(3);
  await page.getByRole("button", { name: "Show 4 more..." }).click();
  expect(offered.elements()).toHaveLength(7);
  await offered.last().click();
  expect(onPromptClick).toHaveBeenCalledWith(prompts[6]);
});

test("an episode is pressed by itself, and Markdown in a summary reads as its words", async () => {
  const open = vi.fn();
  const episodes = [{ title: "One" }, { title: "Two" }];
  await render(
    <>
      <HelpSuggestionCard
        variant="tutorial-with-series"
        item={{ title: "Series", children: episodes }}
        onClick={() => open("series")}
        onTutorialEpisodeClick={open}
      />
      <HelpSuggestionCard
        variant="large-expanded"
        type="video"
        item={{ title: "Deposits", summary: "Take **some** of [it](#price)" }}
        onClick={() => open("card")}
      />
    </>,
    { wrapper: GalleryStage },
  );
  await page.getByRole("button", { name: "Two" }).click();
  await page.getByText("Take some of itprice").click();
  // Pressing the second episode reports that episode alone: a "series" entry in the list would
  // mean that the press had also reached the card around it.
  expect(open.mock.calls).toEqual([[episodes[1]], ["card"]]);
  // "video" has no badge of its own, so the neutral "Help" is expected.
  await expect.element(page.getByText("Help", { exact: true })).toBeVisible();
});

// Two or more words give the first letters of the first two, a single word its first two letters,
// both in capitals and regardless of extra blanks. The accessible name keeps the name as written,
// unless ariaLabel replaces it; with neither it is "user avatar".
test.each<[AvatarProps, initials: string, name: string]>([
  [{ name: "grace  lim mei" }, "GL", "grace  lim mei"],
  [{ name: " grace " }, "GR", " grace "],
  [{ name: "Grace", ariaLabel: "Customer" }, "GR", "Customer"],
  [{ type: "ai", name: "Orvella" }, "", "Orvella"],
  [{}, "", "user avatar"],
])("the avatar of %o shows '%s' and is called '%s'", async (props, initials, name) => {
  const { container } = await render(<Avatar {...props} />, { wrapper: GalleryStage });
  const avatar = container.querySelector("[role=img]");
  expect(avatar?.textContent).toBe(initials);
  expect(avatar?.getAttribute("aria-label")).toBe(name);
});
