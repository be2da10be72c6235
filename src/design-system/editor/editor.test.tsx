/*
 * Tests both editors in a real browser, through the keyboard, the mouse and paste events. Small
 * owner components hold the value, pass it back and print it in an `<output>`, whose role is
 * "status", so a test can compare what is on the screen with what the owner was told. Covered are
 * late owners, blank texts, lists, stored and pasted HTML, and the pictures of a note.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { CommentEditor } from "./CommentEditor.tsx";
import type { RichText } from "./RichText.ts";
import { RichTextEditor } from "./RichTextEditor.tsx";

const stage = { wrapper: GalleryStage };
/**
 * Exact, as a part of a longer name would match too.
 */
const press = (name: string) => page.getByRole("button", { name, exact: true }).click();

type OwnerProps = { first?: RichText | null; delay?: number; onChange?: (value: RichText) => void };

/** An owner that takes its time to pass the value back. */
function Owner({ first = null, delay = 0, onChange }: OwnerProps) {
  const [value, setValue] = useState(first);
  function take(next: RichText) {
    onChange?.(next);
    // With a delay the editor gets back an older text while newer letters are already typed.
    if (delay > 0) setTimeout(() => setValue(next), delay);
    else setValue(next);
  }
  return (
    <>
      <RichTextEditor label="Note" value={value} onChange={take} />
      <button type="button" onClick={() => setValue(null)}>
        Empty
      </button>
      <output>{value}</output>
    </>
  );
}

test("a text is reported as it is written, and a slow owner never moves the cursor", async () => {
  // The first paragraph has 3,800 characters, so "Tea" stands far from the start and a cursor that
  // jumped would show.
  const note = `<p>${"Likes quiet rooms. ".repeat(200)}</p><p>Tea</p>`;
  const { getByRole } = await render(<Owner first={note} delay={40} />, stage);
  const text = getByRole("textbox", { name: "Note" });
  await text.getByText("Tea").click();
  // "Green" loses two letters and becomes "Gre", then "en " completes it before "Tea". The rest is
  // typed at the end of the line, so a cursor moved by a late value would put letters in the wrong
  // place.
  await userEvent.keyboard("{Home}Green{Backspace}{Backspace}en {End} and a scarf");
  await expect.element(text.getByText("Green Tea and a scarf")).toBeVisible();
  await expect.element(getByRole("status")).toMatchTextContent("<p>Green Tea and a scarf</p>");
  // Checked again, since by now the owner has caught up and its value has come back to the editor.
  await expect.element(text.getByText("Green Tea and a scarf")).toBeVisible();
});

test("what holds no letters counts as no text, and what was emptied from outside does not come back", async () => {
  const onChange = vi.fn();
  const { getByRole } = await render(<Owner onChange={onChange} />, stage);
  const text = getByRole("textbox", { name: "Note" });
  await text.click();
  // Gives a second empty paragraph, which is a change of the document but still no text to report.
  await userEvent.keyboard("{Enter}");
  expect(onChange).not.toHaveBeenCalled();
  await userEvent.keyboard("Hi{Backspace}{Backspace}");
  // This time the same two empty paragraphs are reported, because the owner held "Hi" and has to
  // learn that it is gone.
  expect(onChange).toHaveBeenLastCalledWith("<p></p><p></p>");
  await userEvent.keyboard("Secret");
  await press("Empty");
  await expect.element(text).toHaveTextContent("");
  // If the emptying could be undone, the text taken away from outside would return.
  await expect.element(getByRole("button", { name: "Undo" })).toBeDisabled();
});

test("one press turns a numbered list into bullets and back", async () => {
  const onChange = vi.fn();
  const list = "<ol><li><p>Wash</p></li><li><p>Cut</p></li></ol>";
  const { getByRole } = await render(<Owner first={list} onChange={onChange} />, stage);
  await getByRole("textbox", { name: "Note" }).getByText("Cut").click();
  // The cursor is only in "Cut", yet both items must change, and the list must not be wrapped in
  // another one.
  await press("Bullet list");
  expect(onChange).toHaveBeenLastCalledWith("<ul><li><p>Wash</p></li><li><p>Cut</p></li></ul>");
  await press("Numbered list");
  expect(onChange).toHaveBeenLastCalledWith(list);
});

test("a change keeps what a stored text holds, but nothing that runs", async () => {
  const onChange = vi.fn();
  // Holds a centred line, a link and pictures by path and as data, all of which must outlast an
  // edit.
  const stored =
    '<p style="text-align: center;">Our <a href="https://salon.example/terms">terms</a></p><img src="/sharing-card.png"><img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=">';
  const { getByRole } = await render(
    <Owner first={`${stored}<img src="x" onerror="window.hacked = true">`} onChange={onChange} />,
    stage,
  );
  await expect.element(getByRole("textbox", { name: "Note" })).toBeVisible();
  // A press on the label puts the cursor at the start of the text, so "See " lands before "Our".
  await page.getByText("Note", { exact: true }).click();
  await expect.element(getByRole("textbox", { name: "Note" })).toHaveFocus();
  await userEvent.keyboard("See ");
  // The last picture keeps its address but loses its `onerror`, which would have set
  // `window.hacked`.
  expect(onChange).toHaveBeenLastCalledWith(`${stored.replace("Our", "See Our")}<img src="x">`);
  expect("hacked" in window).toBe(false);
});

/** As spreadsheets and e-mails put them there. */
const PASTED_TABLES: [string, string, string][] = [
  [
    "a spreadsheet's rows become lines",
    `<style>td { color: red }</style><table><colgroup><col></colgroup><tbody>
      <tr><td style="font-weight: bold">Cut</td><td><p>50</p></td></tr><tr><td></td><td></td></tr>
      <tr><td>Colour<br>long</td><td>120</td></tr></tbody></table>`,
    "<p><strong>Cut</strong> 50</p><p></p><p>Colour long 120</p>",
  ],
  [
    "a table that frames a text keeps its lines",
    `<p>Hi</p><table><tr><td></td><td><p>Prices</p><table><tr><td>Cut</td><td>50</td></tr>
      <tr><td>Colour</td><td>120</td></tr></table></td></tr></table><p>Bye</p>`,
    "<p>Hi</p><p>Prices</p><p>Cut 50</p><p>Colour 120</p><p>Bye</p>",
  ],
];

// The first entry of each row is the name of the test. In the first row, the empty cells give an
// empty line, and the break inside "Colour long" becomes a space.
test.each(PASTED_TABLES)("%s", async (_name, pasted, written) => {
  const onChange = vi.fn();
  const { getByRole } = await render(<Owner onChange={onChange} />, stage);
  const text = getByRole("textbox", { name: "Note" });
  await text.click();
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/html", pasted);
  // The event is made by hand, so the real clipboard is not needed. It is handled during the
  // dispatch, which is why the next line need not wait.
  text.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true }));
  expect(onChange).toHaveBeenLastCalledWith(written);
});

/**
 * Owner of a note that prints its whole state as JSON. It begins closed, with three stored
 * pictures, so that taking out the middle one shows whether the right one went.
 */
function Note() {
  const [value, setValue] = useState<RichText | null>(null);
  const [files, setFiles] = useState<File[]>([]);
  const [existingFiles, setExistingFiles] = useState(["/a.png", "/b.png", "/c.png"]);
  return (
    <>
      <CommentEditor
        placeholder="Add notes here"
        value={value}
        files={files}
        existingFiles={existingFiles}
        onChange={setValue}
        onFilesChanged={setFiles}
        onExistingFilesChanged={setExistingFiles}
      />
      <output>{JSON.stringify({ value, files: files.map(({ name }) => name), existingFiles })}</output>
    </>
  );
}

async function pick(...names: string[]) {
  // Looked up in the whole page, and expected only once "Add photos" was pressed.
  const chooser = document.querySelector("input[type=file]");
  if (chooser === null) throw new Error("There is nothing to pick a file with");
  // Whatever does not end in "svg" is made a PDF, which the dialog should leave out.
  const files = names.map(
    (name) =>
      new File(["<svg/>"], name, { type: name.endsWith("svg") ? "image/svg+xml" : "application/pdf" }),
  );
  await userEvent.upload(chooser, files);
}

test("a note opens when it is touched, and each visit to the dialog adds its pictures", async () => {
  const { getByRole } = await render(<Note />, stage);
  const state = getByRole("status");
  await press("Add photos");
  // There is nothing to add before a file is picked.
  await expect.element(getByRole("button", { name: "Done" })).toBeDisabled();
  await pick("before.svg", "after.svg");
  await press("Done");
  await expect.element(state).toMatchTextContent('{"value":null,"files":["before.svg","after.svg"]');
  await press("Remove Upload 1");
  await press("Add photos");
  await pick("nails.svg", "consent.pdf");
  await expect.element(getByRole("alert")).toMatchTextContent("Other files were left out.");
  await press("Done");
  await press("Remove Existing 2");
  // "before.svg" was removed and "consent.pdf" refused, so the second visit adds only "nails.svg"
  // behind "after.svg". Numbers in the button names start at 1, so "Remove Existing 2" takes
  // "/b.png".
  await expect
    .element(state)
    .toMatchTextContent('"files":["after.svg","nails.svg"],"existingFiles":["/a.png","/c.png"]');

  // Adding pictures alone left the value null, so the note is still closed.
  await expect.element(getByRole("toolbar")).not.toBeInTheDocument();
  await getByRole("textbox", { name: "Add notes here" }).click();
  await expect.element(state).toMatchTextContent('"value":""');
  // Pressed with nothing selected, it applies to the letters typed next, which also needs the
  // focus to be in the text.
  await press("Bold");
  await userEvent.keyboard("Hi");
  await expect.element(state).toMatchTextContent('"value":"<p><strong>Hi</strong></p>"');
});

test("no picture can be removed from a note that is only read", async () => {
  // An empty file will do, since only the buttons of the previews matter here.
  const files = [new File([""], "nails.png", { type: "image/png" })];
  const { getByRole } = await render(
    <CommentEditor value="" readonly files={files} existingFiles={["/a.png"]} />,
    stage,
  );
  await expect.element(getByRole("button", { name: "Remove Upload 1" })).toBeDisabled();
  await expect.element(getByRole("button", { name: "Remove Existing 1" })).toBeDisabled();
});
