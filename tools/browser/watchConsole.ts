import type { Page } from "playwright";

/** Hands on what a page reports as an error or a warning, failed requests among them. */
export function watchConsole(page: Page, report: (complaint: string) => void): void {
  page.on("pageerror", (error) => report(`error: ${error.stack ?? error.message}`));
  page.on("console", (message) => {
    const type = message.type();
    if (type !== "error" && type !== "warning") return;
    // The browser's own report of a failed request names the address only as its place.
    const address = message.text().startsWith("Failed to load resource") ? ` ${message.location().url}` : "";
    report(`${type}: ${message.text()}${address}`);
  });
}
