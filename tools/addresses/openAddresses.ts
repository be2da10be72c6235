// Opens addresses one after the other, several pages side by side.
import type { Browser, Page } from "playwright";
import { visitWithin } from "../../journeys/visitWithin.ts";
import { openDashboard, type Visit } from "../browser/openDashboard.ts";
import { watchConsole } from "../browser/watchConsole.ts";
import { watchRest } from "../browser/watchRest.ts";
import type { Address } from "./listAddresses.ts";

interface Round {
  browser: Browser;
  server: string;
  visit: Visit;
  addresses: readonly Address[];
  sideBySide: number;
  /** Called with each page once it has come to rest, or with what still loads; answers what is wrong with it. */
  look(page: Page, address: Address, loading: string | undefined): Promise<string[]>;
}

interface Complaint {
  address: Address;
  text: string;
}

const NOWHERE = "/nowhere";
const WITHOUT_WORKER = "Service Worker registration blocked";
/** The browser itself reports every refusal. */
const NOT_FOUND = "status of 404";
const NOT_ALLOWED = "status of 403";

export async function openAddresses(round: Round): Promise<Complaint[]> {
  const left = round.addresses.entries();
  const complaints: Complaint[][] = round.addresses.map(() => []);
  await Promise.all(Array.from({ length: round.sideBySide }, () => openNext(round, left, complaints)));
  return complaints.flat();
}

async function openNext(
  { browser, server, visit, look }: Round,
  left: Iterable<[number, Address]>,
  complaints: Complaint[][],
): Promise<void> {
  const page = await openDashboard(browser, server, {
    reducedMotion: "reduce",
    fetchAhead: false,
    ...visit,
  });
  let said: string[] = [];
  watchConsole(page, (complaint) => {
    if (!complaint.includes(WITHOUT_WORKER)) said.push(complaint);
  });
  const untilRest = watchRest(page);
  await page.goto(NOWHERE);
  await untilRest();
  for (const [index, address] of left) {
    said = [];
    // Within the program costs a fraction of a new start.
    const isThere = new URL(page.url()).pathname === address.path;
    if (!isThere) await leaveFor(page, address.path);
    const loading = isThere ? undefined : await untilRest();
    if (loading !== undefined) said.push(`still loads: ${loading}`);
    const found = await look(page, address, loading);
    complaints[index] = [...new Set([...said.filter((text) => !isExpected(text, address)), ...found])].map(
      (text) => ({ address, text }),
    );
    // Two addresses may share a page, which would not show that the second one has been reached.
    await leaveFor(page, NOWHERE);
    await untilRest(0);
  }
  await page.context().close();
}

async function leaveFor(page: Page, address: string): Promise<void> {
  await page.evaluate(() => {
    globalThis.pageBefore = document.querySelector("main");
  });
  await visitWithin(page, address);
}

/** A record may not be there, or belong to somebody else. */
const isExpected = (text: string, { route, isUnknown }: Address) =>
  (isUnknown && text.includes(NOT_FOUND)) || (route.includes(":") && text.includes(NOT_ALLOWED));
