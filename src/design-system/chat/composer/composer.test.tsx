/*
 * Tests in a real browser that pin down when the composer lets a message out, how a suggestion
 * enters it, how a case tab is pressed and closed, and how file sizes are written. The component
 * tests render inside GalleryStage, find buttons by their exact accessible name and use spies as
 * the owner's callbacks.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import type { ComposerAttachment } from "./ComposerAttachment.ts";
import { formatFileSize } from "./formatFileSize.ts";
import { TessaroChatCaseTab } from "./TessaroChatCaseTab.tsx";
import { TessaroMessageComposer } from "./TessaroMessageComposer.tsx";

const stage = { wrapper: GalleryStage };
const button = (name: string) => page.getByRole("button", { name, exact: true });

test("Enter sends what was written, and a blank text never leaves", async () => {
  const onSend = vi.fn();
  await render(<TessaroMessageComposer showFormattingButton onSend={onSend} />, stage);
  await page.getByRole("textbox").click();
  // The refused Enter leaves the three spaces in the editor, which is why they open the paragraph
  // expected below.
  await userEvent.keyboard("   {Enter}");
  await expect.element(button("Send")).toBeDisabled();
  await button("Text formatting").click();
  await button("Bold").click();
  await userEvent.keyboard("See you{Shift>}{Enter}{/Shift}at 4");
  await expect.element(button("Send")).toBeEnabled();
  await userEvent.keyboard("{Enter}");
  // A single call in the whole list also proves that the blank Enter sent nothing.
  expect(onSend.mock.calls).toEqual([["<p>   <strong>See you</strong><br><strong>at 4</strong></p>"]]);
  await expect.element(button("Send")).toBeDisabled();
});

test("nothing is sent while a file is on its way", async () => {
  const film: ComposerAttachment = { id: "f", file: { name: "film.mp4", size: 1 }, type: "video" };
  const onSend = vi.fn();
  // Without a status the film counts as ready, and since no text is written, it alone enables
  // Send.
  const draw = (status?: string) => (
    <TessaroMessageComposer onSend={onSend} attachments={[{ ...film, status }]} />
  );
  const { rerender } = await render(draw("uploading"), stage);
  await expect.element(button("Send")).toBeDisabled();
  await rerender(draw());
  await button("Send").click();
  expect(onSend).toHaveBeenCalledOnce();
});

test("a suggestion is taken over as the text it is", async () => {
  const onSend = vi.fn();
  const onAiDismiss = vi.fn();
  const aiSuggestions = [{ id: "1", text: "4 <b>sharp</b>\nSee you" }];
  await render(
    <TessaroMessageComposer
      showAiButton
      aiSuggestions={aiSuggestions}
      onAiDismiss={onAiDismiss}
      onSend={onSend}
    />,
    stage,
  );
  // The suggestion is written into the editor, so the editor must be there before one is chosen.
  await expect.element(page.getByRole("textbox")).toBeVisible();
  await button("AI assist").click();
  await page.getByText(/sharp/).click();
  await button("Send").click();
  // The tags come out escaped, and the line break has split the text into two paragraphs.
  expect(onSend.mock.calls).toEqual([["<p>4 &lt;b&gt;sharp&lt;/b&gt;</p><p>See you</p>"]]);
  expect(onAiDismiss).not.toHaveBeenCalled();
});

test("a case without a subject goes by its id, and can be closed without being opened", async () => {
  const onSelect = vi.fn();
  const onClose = vi.fn();
  await render(<TessaroChatCaseTab caseId="8f14e45fceea" onSelect={onSelect} onClose={onClose} />, stage);
  // Closing must not select the tab as well, hence the zero for onSelect.
  await button("Close tab").click();
  expect([onSelect.mock.calls.length, onClose.mock.calls.length]).toEqual([0, 1]);
  await page.getByText("#8f14e45f").click();
  expect(onSelect).toHaveBeenCalledOnce();
});

// 1023 is the last size in bytes, 1536 / 1024 is 1.5, and 1024 * 1024 is the first size in
// megabytes.
test.each([
  [1023, "1023 B"],
  [1536, "1.5 KB"],
  [1_048_576, "1.0 MB"],
])("a file of %d bytes has %s", (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text);
});
