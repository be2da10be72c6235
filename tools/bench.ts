// `npm run bench`: how quick the built dashboard is in a large business. `npm run bench -- customers` measures one
// area; each has a file in bench/.
import { once } from "node:events";
import { globSync, rmSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { build } from "vite";
import { BUSY_ACCOUNT } from "../platform/seed/DEMO_ACCOUNTS.ts";
import type { Bench, BenchTools, Figure } from "./bench/Bench.ts";
import { launchChromium } from "./browser/launchChromium.ts";
import { openDashboard } from "./browser/openDashboard.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { serveFile } from "./serveFile.ts";
import { CORES, takeCores } from "./takeCores.ts";

// Before a measurement loads a library: the gallery is built in this program too, and needs them all of one kind.
process.env.NODE_ENV = "production";

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { rounds: { type: "string", default: "3" } },
});

const files = new Map(
  globSync("bench/measure*.ts", { cwd: import.meta.dirname })
    .sort()
    .map((file) => [file.replace(/^bench.measure|\.ts$/g, "").toLowerCase(), file]),
);
const areas = positionals.length > 0 ? positionals : [...files.keys()];
const rounds = Number(values.rounds);
if (!(rounds >= 1) || areas.some((area) => !files.has(area))) {
  console.error(`Usage: npm run bench -- [${[...files.keys()].join("] [")}] [--rounds 3]`);
  process.exit(1);
}

// More than half of the machine, so that it never meets another measurement or a whole run of the tests.
await takeCores(Math.floor(CORES / 2) + 1);
const dashboard = await serveDashboard({ builtFiles: buildDashboard(), withBusyBusiness: true });
const browser = await launchChromium({
  // The tools that drive the browser ask where each error arose, and would make it read whole files again for that.
  args: ["--disable-gpu", "--js-flags=--no-enable-lazy-source-positions"],
});
let gallery: Promise<string> | undefined;
const tools: BenchTools = {
  browser,
  address: dashboard.address,
  openBusy: () => openDashboard(browser, dashboard.address, { as: BUSY_ACCOUNT.email }),
  async openGallery(control) {
    gallery ??= serveGallery();
    const address = await gallery;
    const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
    await page.goto(`${address}/gallery.html?control=${control}`);
    return page;
  },
};

for (const area of areas) {
  console.log(area);
  try {
    const { bench } = (await import(`./${files.get(area)}`)) as { bench: Bench };
    for (const [what, figures] of await measure(bench)) report(what, figures);
  } catch (failure) {
    console.log("FAILED to measure:", failure);
    process.exitCode = 1;
  }
}
await browser.close();
await dashboard.close();

/** Each figure once, with what every round found. */
async function measure(bench: Bench): Promise<Map<string, Figure[]>> {
  const figures: Figure[] = [];
  for (let round = 0; round < rounds; round++) {
    figures.push(...(await bench(tools)));
    for (const context of browser.contexts()) await context.close();
  }
  return Map.groupBy(figures, ([what]) => what);
}

/** Other programs on the machine disturb a measurement, and never help it: the best round counts. All are shown. */
function report(what: string, figures: Figure[]): void {
  const found = figures.map(([, one]) => Number(one.toFixed(one < 10 ? 2 : 0)));
  const isGood = figures.some(([, one, limit]) => one <= limit);
  const best = String(Math.min(...found)).padStart(5);
  const all = new Set(found).size > 1 ? ` [${found.join(", ")}]` : "";
  const limit = figures[0]?.[2];
  if (limit === Number.POSITIVE_INFINITY) console.log(`       ${best} ${what}${all}`);
  else console.log(`${isGood ? "ok    " : "FAILED"} ${best} (${limit} at most) ${what}${all}`);
  if (!isGood) process.exitCode = 1;
}

async function serveGallery(): Promise<string> {
  const folder = join(import.meta.dirname, `../.local/gallery-${process.pid}`);
  process.once("exit", () => rmSync(folder, { recursive: true, force: true }));
  await build({
    envDir: false,
    logLevel: "warn",
    build: { outDir: folder, rolldownOptions: { input: "gallery.html" } },
  });
  const server = createServer((incoming, outgoing) => void serveFile(folder, incoming, outgoing));
  server.listen(0, "localhost").unref();
  await once(server, "listening");
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}
