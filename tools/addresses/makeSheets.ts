// Contact sheets: the pages of an area small, side by side, so that differences between them catch the eye.
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import type { Browser } from "playwright";

/**
 * One page as it was photographed, to be placed on a sheet with its address above it.
 */
export interface Picture {
  path: string;
  /** Was still on its way. */
  isLoading: boolean;
  jpeg: Buffer;
}

/** How wide a page is drawn, and how many stand on a sheet. */
const LAYOUTS = {
  390: { width: 300, columns: 6, rows: 2 },
  1440: { width: 600, columns: 3, rows: 3 },
} as const;

/**
 * Draws the sheets one after the other in a single page of its own and returns the files in the
 * order written. The browser stays open for the caller.
 */
export async function makeSheets(
  browser: Browser,
  pictures: readonly Picture[],
  { width, name, folder }: { width: keyof typeof LAYOUTS; name: string; folder: string },
): Promise<string[]> {
  const layout = LAYOUTS[width];
  const perSheet = layout.columns * layout.rows;
  const files: string[] = [];
  mkdirSync(folder, { recursive: true });
  // Each column brings its gap, and the last 12 completes the margins: 6 columns of 300 need 6 ×
  // 312 + 12 = 1884 pixels.
  const page = await browser.newPage({
    viewport: { width: layout.columns * (layout.width + 12) + 12, height: 600 },
  });
  // The area is the first part of the path: "/team/details/hafiz" goes to "team", and "/" has an
  // empty first part and goes to "start".
  for (const [area, shown = []] of Object.entries(
    Object.groupBy(pictures, ({ path }) => path.split("/")[1] || "start"),
  )) {
    for (let first = 0; first < shown.length; first += perSheet) {
      const figures = shown
        .slice(first, first + perSheet)
        .map(
          ({ path, isLoading, jpeg }) =>
            `<figure><figcaption${isLoading ? ' style="color: red"' : ""}>${path}</figcaption><img src="data:image/jpeg;base64,${jpeg.toString("base64")}"></figure>`,
        );
      await page.setContent(`<!doctype html><style>
        body { display: grid; grid-template-columns: repeat(${layout.columns}, ${layout.width}px); gap: 12px; margin: 12px; background: #333 }
        figure { margin: 0 } img { width: 100%; display: block } figcaption { font: 13px sans-serif; color: #fff; overflow: hidden; white-space: nowrap }
        </style>${figures.join("")}`);
      // The first sheet of an area has no number. With 12 pictures to a sheet, the one that begins
      // at picture 12 ends in "-2".
      const file = join(folder, `${area}-${name}${first === 0 ? "" : `-${first / perSheet + 1}`}.png`);
      await page.screenshot({ path: file, fullPage: true });
      files.push(file);
    }
  }
  await page.close();
  return files;
}
