import type { Page } from "playwright";

/** Clicks what shows or is called this first. */
export const press = (page: Page, name: string, timeout: number) =>
  page
    .getByText(name, { exact: true })
    .or(page.getByLabel(name, { exact: true }))
    .first()
    .click({ timeout });
