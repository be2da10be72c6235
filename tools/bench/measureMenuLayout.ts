// The editor of the till's menu, with the 2,000 catalogue items of the busy business in its library.
import type { Locator, Page } from "playwright";
import type { Bench } from "./Bench.ts";
import { timeSearch } from "./timeSearch.ts";

const TILES = "[aria-label='Catalogue items'] [data-tile]";

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  await page.goto("/settings/checkout/menuLayout");
  await page.locator(TILES).first().waitFor();
  await page.waitForLoadState("networkidle");
  // Only some of the tiles are mounted, but each states the size of the whole set, so one of them
  // is enough to learn it.
  const offered = Number(await page.locator("[aria-setsize]").first().getAttribute("aria-setsize"));
  // With a small library, few mounted tiles and few drawings would say nothing.
  if (offered < 1000) throw new Error(`The library offers ${offered} items only`);
  const mounted = await page.locator(TILES).count();

  // Puts items into the tab, since the drag below goes from the first tile there to the third.
  for (const _ of ["a", "b", "c"]) await page.locator(TILES).first().click();
  // Comes before the search, which changes the tiles that the library shows.
  const drawn = await countDrawnDuringDrag(page, page.locator("[aria-label='Menu layout'] [data-tile]"));
  return [
    [`tiles mounted of the ${offered} in the menu's library`, mounted, 99],
    ["of them drawn again during a drag in the tab", drawn, 0],
    [
      "ms from the end of a search's pause until it showed there",
      await timeSearch(page, "Product 377", TILES),
      50,
    ],
  ];
};

async function countDrawnDuringDrag(page: Page, inTab: Locator): Promise<number> {
  // React keeps the properties of an element on its node, and a drawing gives it new ones.
  const before = await page.evaluateHandle((tiles) => {
    const read = () =>
      [...document.querySelectorAll(tiles)].map(
        (tile) => Object.entries(tile).find(([key]) => key.startsWith("__reactProps"))?.[1],
      );
    // The function and the old properties both stay in the page, because only there can they be
    // compared by identity; a copy would never be the same object.
    return { read, props: read() };
  }, TILES);
  const first = await inTab.first().textContent();
  await inTab.first().hover();
  await page.mouse.down();
  const target = await inTab.nth(2).boundingBox();
  if (!target) throw new Error("The tab holds no three tiles");
  // Twenty small moves instead of one jump, so that the page sees a drag under way.
  await page.mouse.move(target.x + target.width / 2, target.y + target.height / 2, { steps: 20 });
  // Read while the button is still down, so the drop is not included. Tiles are compared place by
  // place, and one without properties counts as drawn.
  const drawn = await before.evaluate(
    ({ read, props }) => read().filter((now, place) => !now || now !== props[place]).length,
  );
  await page.mouse.up();
  // Fails unless the drag was one.
  await inTab
    .nth(2)
    .filter({ hasText: first ?? "" })
    .waitFor();
  return drawn;
}
