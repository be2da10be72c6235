// What the Sales report asks of the busy business, and how soon it stands.
import type { Page } from "playwright";
import type { Bench, Figure } from "./Bench.ts";

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  return measureOpening(page);
};

const widget = (page: Page, id: string) => page.locator(`[data-item-id=${id}]`);

async function measureOpening(page: Page): Promise<Figure[]> {
  let lists = 0;
  page.on("request", (request) => {
    if (new URL(request.url()).pathname.endsWith("/payments")) lists += 1;
  });
  // The frame of a first visit is measured elsewhere.
  await page.goto("/reports");
  await page.getByText("Sales report", { exact: true }).waitFor({ timeout: 60_000 });
  const started = Date.now();
  await page.getByText("Sales report", { exact: true }).click();
  await widget(page, "SalesHighlights").filter({ hasText: /RM \d/ }).waitFor({ timeout: 60_000 });
  return [
    ["lists of payments that the Sales report asks for", lists, 0],
    ["ms until the Sales report has its figures", Date.now() - started, Number.POSITIVE_INFINITY],
  ];
}
