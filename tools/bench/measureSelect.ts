import type { Page } from "playwright";
import type { Bench } from "./Bench.ts";

export const bench: Bench = async ({ openGallery }) => [
  [
    "ms until the list of a select with 5,000 options was drawn",
    await measureSelect(await openGallery("Select")),
    100,
  ],
];

/** For the page of the gallery that holds a select with 5,000 options: the ms from the press to the drawn list. */
async function measureSelect(page: Page): Promise<number> {
  await page.getByRole("button", { name: "Customer 4000" }).waitFor();
  return page.evaluate(async () => {
    const button = [...document.querySelectorAll("button")].find(
      (one) => one.textContent === "Customer 4000",
    );
    const isOpen = new Promise<number>((resolve) => {
      new MutationObserver((_, observer) => {
        if (!document.querySelector("[role='option'][aria-selected='true']")) return;
        observer.disconnect();
        requestAnimationFrame(resolve);
      }).observe(document.body, { childList: true, subtree: true });
    });
    const start = performance.now();
    button?.click();
    return (await isOpen) - start;
  });
}
