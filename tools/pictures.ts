// `npm run pictures`: takes the README's pictures of the demo anew, at the same moment of its life each time.
import { mkdirSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { Page } from "playwright";
import { launchChromium } from "./browser/launchChromium.ts";
import { openDashboard } from "./browser/openDashboard.ts";
import { press } from "./browser/press.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { takeCores } from "./takeCores.ts";
import { shiftClock } from "./test/shiftClock.ts";

const FOLDER = fileURLToPath(new URL("pictures", import.meta.url));
const MOMENT = "2026-06-10T15:40+08:00";
const PATIENCE = 60_000;

interface Scene {
  name: string;
  address: string;
  /** Pressed one after the other, by what they are called. */
  press: string[];
}

const SCENES: Scene[] = [
  { name: "home", address: "/", press: [] },
  { name: "calendar", address: "/appointments/calendar", press: ["Week"] },
  { name: "checkout", address: "/checkout", press: ["Continue the cart of Ng Xin Yi"] },
  {
    name: "report",
    address: "/reports/sales",
    press: ["Day", "Range", MOMENT.slice(0, 10), "Relative range", "Last month"],
  },
];

await takeCores(1);
const builtFiles = buildDashboard();
shiftClock(Date.parse(MOMENT) - Date.now());
const server = await serveDashboard({ builtFiles });
const browser = await launchChromium();
mkdirSync(FOLDER, { recursive: true });
try {
  for (const scene of SCENES) {
    const page = await openDashboard(browser, server.address, { as: "owner", reducedMotion: "reduce" });
    page.setDefaultTimeout(PATIENCE);
    await page.goto(scene.address);
    for (const name of scene.press) await press(page, name, PATIENCE);
    await waitUntilDrawn(page);
    const picture = await takeWebp(page);
    writeFileSync(`${FOLDER}/${scene.name}.webp`, picture);
    console.log(`${scene.name}.webp  ${Math.ceil(picture.length / 1000)} kB`);
    await page.context().close();
  }
} finally {
  await browser.close();
  await server.close();
}

/** Nothing in view is on its way any more; what lies below is drawn when somebody scrolls there. */
async function waitUntilDrawn(page: Page): Promise<void> {
  await page.waitForLoadState("networkidle");
  await page.waitForFunction(() =>
    [...document.querySelectorAll("[class*=skeleton]")].every(
      (place) => place.getBoundingClientRect().top > window.innerHeight,
    ),
  );
}

/** A fifth of what the same picture takes as a PNG. */
async function takeWebp(page: Page): Promise<Buffer> {
  const session = await page.context().newCDPSession(page);
  const { data } = await session.send("Page.captureScreenshot", { format: "webp", quality: 75 });
  return Buffer.from(data, "base64");
}
