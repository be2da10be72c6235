// Typing in the form of a branch.
import type { Bench } from "./Bench.ts";

declare global {
  /** The places, from 0, of the cards in which anything was drawn anew. */
  var changedCards: Set<number>;
}

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  await page.goto("/settings/branch/details/central");
  const city = page.getByRole("textbox", { name: "City" });
  // The first key tells the banner that there is something to save.
  await city.pressSequentially("a");
  await page.waitForTimeout(2000);
  await page.evaluate(() => {
    globalThis.changedCards = new Set();
    for (const [place, card] of document.querySelectorAll("main form > *").entries()) {
      new MutationObserver(() => changedCards.add(place)).observe(card, {
        subtree: true,
        attributes: true,
        childList: true,
        characterData: true,
      });
    }
  });
  await page.keyboard.type("mpang", { delay: 100 });
  const changed = await page.evaluate(() => changedCards.size);
  if (changed === 0) throw new Error("The card that was typed in did not change");
  return [["cards of the branch form that typing drew again", changed, 1]];
};
