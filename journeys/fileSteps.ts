// Steps that end with a file.
import { readFile } from "node:fs/promises";
import { getDocument } from "pdfjs-dist/legacy/build/pdf.mjs";
import type { Page } from "playwright";

/**
 * The name has to match in full, so "More" does not also find a button with a longer label.
 */
export const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

export async function choose(page: Page, action: string): Promise<void> {
  await press(page, "More");
  await page.getByRole("menuitem", { name: action }).click();
}

export async function download(page: Page, start: () => Promise<void>) {
  // The wait for the download is set up before `start` is called, so even one that begins at once
  // is caught. Either one failing ends the step.
  const [file] = await Promise.all([page.waitForEvent("download", { timeout: 60_000 }), start()]);
  return { name: file.suggestedFilename(), content: await readFile(await file.path()) };
}

/** The text of the report's PDF. */
export async function printReport(page: Page, action = "Print report"): Promise<string> {
  const { content } = await download(page, () => choose(page, action));
  const pdf = await getDocument({ data: new Uint8Array(content), verbosity: 0 }).promise;
  const pages = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => (await pdf.getPage(index + 1)).getTextContent()),
  );
  // The pages stay in order although they are read side by side. Items that carry no text count as
  // empty, and runs of white space become one space, so a caller can look for a phrase that spans
  // lines.
  return pages
    .flatMap(({ items }) => items.map((item) => ("str" in item ? item.str : "")))
    .join(" ")
    .replace(/\s+/g, " ");
}
