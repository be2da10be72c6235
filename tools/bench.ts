// `npm run bench`: how soon the dashboard can be used on a slow device, how a list of 20,000 records scrolls, searches
// and is ticked, how fast one of 5,000 options opens, and how fast the dashboard shows its customers, in production
// builds.
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright";
import { build } from "vite";
import { BUSY_ACCOUNT } from "../platform/seed/DEMO_ACCOUNTS.ts";
import { type CollectionTimes, measureCollection } from "./bench/measureCollection.ts";
import { type CustomerTimes, measureCustomers } from "./bench/measureCustomers.ts";
import { measureSelect } from "./bench/measureSelect.ts";
import { measureStart, type StartTimes } from "./bench/measureStart.ts";
import { openDashboard } from "./browser/openDashboard.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { findChromium } from "./findChromium.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { serveFile } from "./serveFile.ts";

const FOLDER = fileURLToPath(new URL("../.local/bench", import.meta.url));

/** Other programs on the machine disturb a measurement, and never help it: the best round counts. */
const ROUNDS = 3;

process.env.NODE_ENV = "production";
await build({
  logLevel: "warn",
  build: { outDir: FOLDER, emptyOutDir: true, rolldownOptions: { input: "gallery.html" } },
});
const server = createServer((incoming, outgoing) => void serveFile(FOLDER, incoming, outgoing));
server.listen(0, "localhost");
await once(server, "listening");
const address = `http://localhost:${(server.address() as AddressInfo).port}/gallery.html?control=`;

buildDashboard();
const dashboard = await serveDashboard({ withBusyBusiness: true });

const browser = await chromium.launch({ executablePath: findChromium(), args: ["--disable-gpu"] });
const rounds: (StartTimes & CollectionTimes & CustomerTimes & { selectOpens: number })[] = [];
for (let round = 0; round < ROUNDS; round++) {
  const start = await measureStart(browser, dashboard.address);
  const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
  await page.goto(`${address}Select`);
  const selectOpens = await measureSelect(page);
  await page.goto(`${address}Collection`);
  const collection = await measureCollection(page);
  await page.close();
  const customers = await openDashboard(browser, dashboard.address, { as: BUSY_ACCOUNT.email });
  rounds.push({ ...start, ...collection, ...(await measureCustomers(customers)), selectOpens });
  await customers.context().close();
}
await browser.close();
server.close();
await dashboard.close();

const best = (name: keyof (typeof rounds)[number]) => Math.min(...rounds.map((round) => round[name]));
const results: [what: string, found: number, limit: number][] = [
  [
    "ms until a first visitor could use the sign-in, on a device a quarter as fast",
    best("signInUsable"),
    2000,
  ],
  ["ms until whoever came again could use the menus there", best("frameUsable"), 1000],
  ["ms until a page that had been open before was there again", best("pageChanged"), 100],
  ["rows in the document beside those in view", best("drawnRows") - best("visibleRows"), 12],
  ["of 100 frames took longer than 20 ms while the list scrolled from top to end", best("slowFrames"), 5],
  ["ms until a search over all records was answered, after its delay", best("search"), 50],
  ["frames until a ticked row showed its tick", best("tickFrames"), 1],
  ["rows drawn for it", best("tickedRows"), 1],
  ["ms until the list of a select with 5,000 options was drawn", best("selectOpens"), 100],
  ["ms from the answer until the list of 20,000 customers could be used", best("listUsable"), 150],
  ["ms from the answer until it showed what a search had found", best("listSearched"), 50],
  ["ms until the profile of a pressed customer was open", best("profileOpens"), 200],
];
for (const [what, found, limit] of results) {
  const isGood = found <= limit;
  console.log(`${isGood ? "ok    " : "FAILED"} ${found.toFixed(0).padStart(4)} (${limit} at most) ${what}`);
  if (!isGood) process.exitCode = 1;
}
