// `node tools/brochure.ts`: makes the five pictures of the page for prospects. Once a page that a scene stands in
// for is there, its picture can be taken of the page itself.
import { mkdirSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { buildGlobalCss } from "../src/design-system/tokens/buildGlobalCss.ts";
import { DARK_THEME_TOKENS, LIGHT_THEME_TOKENS } from "../src/design-system/tokens/THEME_TOKENS.ts";
import { readSalon } from "./brochure/readSalon.ts";
import { SCENES } from "./brochure/SCENES.ts";
import { launchChromium } from "./browser/launchChromium.ts";

const FOLDER = fileURLToPath(new URL("../public/illustrations/brochure/en", import.meta.url));

const salon = readSalon();
const css =
  buildGlobalCss(LIGHT_THEME_TOKENS, DARK_THEME_TOKENS) +
  readFileSync(new URL("brochure/scenes.css", import.meta.url), "utf8");

mkdirSync(FOLDER, { recursive: true });
const browser = await launchChromium();
try {
  const page = await browser.newPage({ viewport: { width: 800, height: 600 }, deviceScaleFactor: 1.5 });
  for (const [index, draw] of SCENES.entries()) {
    await page.setContent(
      `<!doctype html><html lang="en"><style>${css}</style><body>${draw(salon)}</body></html>`,
    );
    await page.screenshot({ path: `${FOLDER}/${index + 1}.jpg`, quality: 82 });
  }
} finally {
  await browser.close();
}
