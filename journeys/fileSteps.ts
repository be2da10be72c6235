// Steps that end with a file.
import { readFile } from "node:fs/promises";
import type { Page } from "playwright";

export const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

export async function choose(page: Page, action: string): Promise<void> {
  await press(page, "More");
  await page.getByRole("menuitem", { name: action }).click();
}

export async function download(page: Page, start: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent("download", { timeout: 60_000 }), start()]);
  return { name: file.suggestedFilename(), content: await readFile(await file.path()) };
}
