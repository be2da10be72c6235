// What people do on the way to an account.
import type { Page } from "playwright";
import { TOAST_DURATION_MS } from "../src/design-system/toasts/ToastCountdown.tsx";

export const PASSWORD = "Orchid-2026";

export async function readCode(page: Page, email: string): Promise<string> {
  const answer = await page.request.get("/platform/outbox", { params: { format: "json", to: email } });
  return (await answer.json())[0].code;
}

/** The boxes of a code take it from the first one on. */
export async function typeCode(page: Page, code: string): Promise<void> {
  await page.getByLabel("Character 1 of 6").click();
  await page.keyboard.type(code);
}

/** Until the page is loaded anew, notices stay until something closes them: a busy machine would miss them. */
export const holdNotices = (page: Page) =>
  page.evaluate((duration) => {
    const start = window.setTimeout;
    const hold = (work: TimerHandler, delay?: number, ...values: unknown[]) =>
      start(work, delay === duration ? 3_600_000 : delay, ...values);
    Object.assign(window, { setTimeout: hold });
  }, TOAST_DURATION_MS);

export const press = (page: Page, name: string) =>
  page.getByRole("button", { name, exact: true }).last().click();

export async function choosePassword(page: Page): Promise<void> {
  await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
  await page.getByLabel("Confirm password").fill(PASSWORD);
}
