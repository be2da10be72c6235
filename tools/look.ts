// `npm run look -- /customers/list`: takes pictures of pages and says what their console complains about.
import { mkdirSync } from "node:fs";
import { join, relative, resolve } from "node:path";
import { parseArgs } from "node:util";
import type { Browser } from "playwright";
import { BUSY_ACCOUNT, DEMO_ACCOUNTS } from "../platform/seed/DEMO_ACCOUNTS.ts";
import { launchChromium } from "./browser/launchChromium.ts";
import { openDashboard, THEMES, VIEWPORTS, type Visit } from "./browser/openDashboard.ts";
import { press } from "./browser/press.ts";
import { watchConsole } from "./browser/watchConsole.ts";
import { watchRest } from "./browser/watchRest.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { chooseOption } from "./chooseOption.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { takeCores } from "./takeCores.ts";
import { shiftClock } from "./test/shiftClock.ts";
import { LANGUAGES } from "./texts/textFiles.ts";

const ROLES = DEMO_ACCOUNTS.map(({ role }) => role);
const WIDTHS = Object.keys(VIEWPORTS);
const PATIENCE = 10_000;
const HELP = `npm run look -- ADDRESS …        for example /customers/list

  --as WHO            ${ROLES.join(", ")} or an e-mail; owner without it
  --signed-out        nobody
  --width N           ${WIDTHS.join(", ")}; all without it
  --theme NAME        ${THEMES.join(", ")}; both without it
  --language CODE     ${LANGUAGES.join(", ")}
  --click TEXT        clicks what shows or is called TEXT first; again for the next click
  --viewport          only what is in view, not the whole page
  --height N          a taller or lower window, for lists that scroll inside the page
  --at MOMENT         2026-06-10T12:10+08:00, for example; now without it
  --out FOLDER        where the pictures go (.local/look)
  --dev URL           a server that runs already, instead of the built dashboard`;

/**
 * An option that may be repeated replaces its default as a whole: `--width` given once leaves one
 * width, not all. An unknown option throws here, before anything is built.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: "string", default: "owner" },
    "signed-out": { type: "boolean" },
    width: { type: "string", multiple: true, default: WIDTHS },
    theme: { type: "string", multiple: true, default: [...THEMES] },
    language: { type: "string", default: "en" },
    click: { type: "string", multiple: true, default: [] },
    viewport: { type: "boolean" },
    height: { type: "string" },
    at: { type: "string" },
    out: { type: "string", default: ".local/look" },
    dev: { type: "string" },
    help: { type: "boolean", short: "h" },
  },
});

if (values.help || positionals.length === 0) {
  console.log(HELP);
  process.exit(values.help ? 0 : 1);
}

/**
 * Pairs each width with each theme, so two of each make four visits for every address.
 * `--signed-out` wins over `--as`.
 */
const visits: Visit[] = values.width.flatMap((width) =>
  values.theme.map((theme) => ({
    as: values["signed-out"] ? undefined : readAccount(values.as),
    width: chooseOption(
      Object.values(VIEWPORTS).map((viewport) => viewport.width),
      width,
    ),
    height: values.height === undefined ? undefined : Number(values.height),
    theme: chooseOption(THEMES, theme),
    language: chooseOption(LANGUAGES, values.language),
  })),
);
mkdirSync(values.out, { recursive: true });

await takeCores(1);
/**
 * With `--dev` nothing is built or served here, so `--at` has no effect.
 */
const server = values.dev === undefined ? await serveBuiltDashboard() : undefined;
const browser = await launchChromium();
try {
  // Addresses take turns, while the visits of one address run side by side. A failure skips the
  // addresses after it.
  for (const address of positionals) await look(browser, server?.address ?? values.dev ?? "", address);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  // Sets the code instead of calling `process.exit`, which would skip the closing of browser and
  // server below.
  process.exitCode = 1;
} finally {
  await browser.close();
  await server?.close();
}

/**
 * Photographs one address in all visits at once. They share one set of complaints, so what several
 * widths and themes complain about alike is printed once. The first visit to fail rejects the
 * whole call, and neither paths nor complaints are printed.
 */
async function look(browser: Browser, server: string, address: string): Promise<void> {
  const complaints = new Set<string>();
  const pictures = await Promise.all(
    visits.map(async (visit) => {
      const page = await openDashboard(browser, server, visit);
      watchConsole(page, (complaint) => complaints.add(complaint));
      const untilRest = watchRest(page);
      // A network that does not settle within 10 seconds is passed over, and something that still
      // loads becomes a warning; the picture is taken all the same.
      const waitUntilLoaded = async () => {
        // For pictures, which are no part of the rest.
        await page.waitForLoadState("networkidle", { timeout: PATIENCE }).catch(() => undefined);
        const loading = await untilRest();
        if (loading !== undefined) complaints.add(`warning: still loads: ${loading}`);
      };
      await page.goto(address);
      await waitUntilLoaded();
      // In the order given, with a wait after each, as the next text may appear only through the
      // click before.
      for (const text of values.click) {
        await press(page, text, PATIENCE);
        await waitUntilLoaded();
      }
      const path = join(values.out, nameOf(address, visit));
      await page.screenshot({ path, fullPage: !values.viewport, animations: "disabled" });
      await page.context().close();
      return path;
    }),
  );
  for (const path of pictures) console.log(relative("", resolve(path)));
  for (const complaint of complaints) console.log(`  ${complaint}`);
  // Warnings, such as the one about a page that still loads, leave the exit code alone.
  if ([...complaints].some((complaint) => complaint.startsWith("error"))) process.exitCode = 1;
}

async function serveBuiltDashboard() {
  const builtFiles = buildDashboard();
  // The shift is the distance from now in milliseconds: a moment one hour ahead gives about
  // 3,600,000. It comes after the build and before the server starts.
  if (values.at !== undefined) shiftClock(Date.parse(values.at) - Date.now());
  return serveDashboard({ builtFiles, withBusyBusiness: values.as === BUSY_ACCOUNT.email });
}

/**
 * `/customers/list` becomes `-customers-list`, then `customers-list`; `/` leaves nothing and is
 * called `start`. English goes unmentioned in the name, another language comes last.
 */
function nameOf(address: string, { width, theme, language }: Visit): string {
  const page = address.replace(/[^\p{L}\d]+/gu, "-").replace(/^-|-$/g, "") || "start";
  return `${[page, width, theme, ...(language === "en" ? [] : [language])].join("-")}.png`;
}

/**
 * Without an @ there is no host, and the name is taken as a role: `owner` is looked up, `a@b` is
 * used as an e-mail.
 */
function readAccount(name: string): Visit["as"] {
  const [user, host] = name.split("@");
  return host === undefined ? chooseOption(ROLES, name) : `${user}@${host}`;
}
