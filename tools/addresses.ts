// `npm run addresses`: opens every address of the dashboard and says what is wrong there, or takes their pictures.
import { parseArgs } from "node:util";
import { DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { ROUTES } from "../src/core/addresses/ROUTES.ts";
import { findBarriers } from "./addresses/findBarriers.ts";
import { findFaults } from "./addresses/findFaults.ts";
import { type Address, listAddresses } from "./addresses/listAddresses.ts";
import { makeSheets, type Picture } from "./addresses/makeSheets.ts";
import { openAddresses } from "./addresses/openAddresses.ts";
import { openEmptyBusiness } from "./addresses/openEmptyBusiness.ts";
import { readPolicy } from "./addresses/readPolicy.ts";
import { launchChromium } from "./browser/launchChromium.ts";
import { THEMES, VIEWPORTS, type Visit } from "./browser/openDashboard.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { chooseOption } from "./chooseOption.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { takeCores } from "./takeCores.ts";
import { LANGUAGES } from "./texts/textFiles.ts";

/**
 * "nobody" visits without signing in, and "new" signs in to the empty business that is opened
 * below.
 */
const WHO = ["owner", "stylist", "new", "nobody"] as const;
const WIDTHS = [390, 1440] as const;
const SHEETS = ".local/sheets";
/** In pixels. */
const WHOLE_HOME = 3000;
const HELP = `npm run addresses -- PART …     for example /customers; every address without it

  --as WHO            ${WHO.join(", ")}: "new" has a business with nothing in it
  --language CODE     ${LANGUAGES.join(", ")}
  --width N           ${WIDTHS.join(", ")}
  --sheet             no check, but pictures side by side, in ${SHEETS}; as the owner, unless you say otherwise
  --theme NAME        ${THEMES.join(", ")}; a check is in ${THEMES[0]}

Any of them can be given again. Without them all are gone through, other languages as the owner alone.`;

/**
 * Given several times, an option arrives as an array; not given, it is undefined, which is how
 * choose knows to take the default.
 */
const list = { type: "string", multiple: true } as const;
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: list,
    language: list,
    width: list,
    theme: list,
    sheet: { type: "boolean", default: false },
    help: { type: "boolean", short: "h" },
  },
});
// Leaves before anything is built or started.
if (values.help) {
  console.log(HELP);
  process.exit();
}

const { sheet } = values;
/**
 * The defaults depend on the mode: a check goes through everybody and every language in one theme,
 * sheets show the owner in English in every theme. A given option replaces its default altogether.
 */
const people = choose(WHO, values.as, sheet ? ["owner"] : WHO);
const languages = choose(LANGUAGES, values.language, sheet ? ["en"] : LANGUAGES);
const widths = choose(WIDTHS, values.width, WIDTHS);
const themes = choose(THEMES, values.theme, sheet ? THEMES : ["light"]);

/**
 * One pass through the addresses, as one person at one width, in one theme and one language.
 */
interface Round {
  who: (typeof WHO)[number];
  visit: Visit & { width: (typeof WIDTHS)[number]; language: (typeof LANGUAGES)[number] };
}

/**
 * Every combination, except that people other than the owner get English alone unless a language
 * was asked for. A check without options thus has two rounds for the stylist, one for each width,
 * and two per language for the owner.
 */
const rounds: Round[] = people.flatMap((who) =>
  languages
    .filter((language) => language === "en" || who === "owner" || values.language !== undefined)
    .flatMap((language) =>
      widths.flatMap((width) => themes.map((theme) => ({ who, visit: { width, theme, language } }))),
    ),
);

const cores = await takeCores(1, 6);
/**
 * Has to come before serving, since both the server and its policy are made from the built files.
 */
const builtFiles = buildDashboard();
const server = await serveDashboard({ builtFiles, policy: readPolicy(builtFiles) });
const { store } = server.platform;
const empty = openEmptyBusiness(server.platform);
const browser = await launchChromium();
/** By what is said of them. */
const complaints = new Map<string, string[]>();
// Rounds run one after another; what runs side by side are the addresses within one. If a round
// throws, browser and server are still closed, but the complaints gathered so far are not printed.
try {
  for (const round of rounds) await (sheet ? takePictures(round) : check(round));
} finally {
  await browser.close();
  await server.close();
}
// A fault found at many addresses is told once, with its places below it.
for (const [text, places] of complaints) {
  console.log(`\n${text}`);
  for (const place of places) console.log(`  ${place}`);
}
// Set without exiting, so that the output can finish. Taking pictures adds no complaints.
if (complaints.size > 0) process.exitCode = 1;

/**
 * Looks for faults in each language but for barriers in English alone. A complaint is filed under
 * its text, with a place such as "/customers owner 390 en".
 */
async function check(round: Round): Promise<void> {
  const { width, language } = round.visit;
  const found = await open(round, listWanted(round), async (page) => [
    ...(await findFaults(page)),
    ...(language === "en" ? await findBarriers(page) : []),
  ]);
  for (const { address, text } of found) {
    complaints.set(text, [
      ...(complaints.get(text) ?? []),
      `${address.path} ${round.who} ${width} ${language}`,
    ]);
  }
}

/**
 * Pages opened side by side may finish in any order, so pictures are gathered by address and then
 * read in the order of the list. Unknown addresses get none.
 */
async function takePictures(round: Round): Promise<void> {
  const { width, theme } = round.visit;
  const wanted = listWanted(round).filter(({ isUnknown }) => !isUnknown);
  const pictures = new Map<Address, Picture>();
  await open(round, wanted, async (page, address, loading) => {
    const { pathname } = new URL(page.url());
    // Others lead to a page that has an address of its own.
    if (decodeURIComponent(pathname) === decodeURIComponent(address.path)) {
      // The home page is taken in a taller window, to show more than the first screen; the usual
      // size is restored after the picture.
      if (address.path === ROUTES.DASHBOARD) await page.setViewportSize({ width, height: WHOLE_HOME });
      const jpeg = await page.screenshot({ type: "jpeg" });
      await page.setViewportSize(VIEWPORTS[width]);
      pictures.set(address, { path: address.path, isLoading: loading !== undefined, jpeg });
    }
    // The same callback reports faults in a check; here there are none to report.
    return [];
  });
  // An address that led elsewhere has no picture, and the empty array drops it.
  const inOrder = wanted.flatMap((address) => pictures.get(address) ?? []);
  const files = await makeSheets(browser, inOrder, {
    width,
    name: `${round.who}-${width}-${theme}`,
    folder: SHEETS,
  });
  for (const file of files) console.log(file);
}

/**
 * One matching part is enough, and it may stand anywhere in the path: "/customers" also takes in
 * the longer paths that contain it.
 */
function listWanted({ who }: Round): Address[] {
  return listAddresses(store, who === "new" ? empty.businessId : DEMO_BUSINESS_ID).filter(
    ({ path }) => positionals.length === 0 || positionals.some((part) => path.includes(part)),
  );
}

async function open(
  { who, visit }: Round,
  addresses: Address[],
  look: Parameters<typeof openAddresses>[0]["look"],
) {
  // The owner of the empty business is known by email, the others by their name in WHO; undefined
  // leaves the visit signed out.
  const as = who === "new" ? empty.email : who === "nobody" ? undefined : who;
  const start = performance.now();
  const found = await openAddresses({
    browser,
    server: server.address,
    visit: { ...visit, as },
    sideBySide: cores.count,
    addresses,
    look,
  });
  const seconds = Math.round((performance.now() - start) / 1000);
  console.log(`${who}, ${Object.values(visit).join(", ")}: ${addresses.length} addresses in ${seconds} s`);
  return found;
}

/**
 * Names from the command line are text, while a choice may be a number: the result holds entries
 * of choices, so "390" has to come back as 390.
 */
function choose<const T>(
  choices: readonly T[],
  wanted: string[] | undefined,
  otherwise: readonly T[],
): readonly T[] {
  return wanted?.map((name) => chooseOption(choices, name)) ?? otherwise;
}
