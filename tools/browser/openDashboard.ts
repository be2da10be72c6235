// Opens the dashboard as a person would have left it: signed in, in their language and theme, on their device.
import type { Browser, Page } from "playwright";
import { DEMO_ACCOUNTS, type DemoRole } from "../../platform/seed/DEMO_ACCOUNTS.ts";
import { readClockShift, shiftClock } from "../test/shiftClock.ts";
import type { Language } from "../texts/textFiles.ts";

export const VIEWPORTS = {
  390: { width: 390, height: 844 },
  820: { width: 820, height: 1180 },
  1440: { width: 1440, height: 900 },
} as const;
type ViewportWidth = keyof typeof VIEWPORTS;

export const THEMES = ["light", "dark"] as const;

export interface Visit {
  /** A demo account by its role, or any account by its e-mail; nobody is signed in without it. */
  as?: DemoRole | `${string}@${string}` | undefined;
  width?: ViewportWidth | undefined;
  height?: number | undefined;
  theme?: (typeof THEMES)[number] | undefined;
  language?: Language | undefined;
  /** The device's, which need not be the business's. */
  timeZone?: string | undefined;
  /** With "reduce" nothing slides or fades, so nobody waits for it. */
  reducedMotion?: "reduce" | "no-preference" | undefined;
  /** With `false` nothing is fetched before somebody needs it: no page's code, and no copy for the device. */
  fetchAhead?: boolean | undefined;
}

/** The page has a session of its own and has not gone anywhere yet: `await page.goto("/customers/list")`. */
export async function openDashboard(browser: Browser, address: string, visit: Visit = {}): Promise<Page> {
  const { as, width = 1440, height, theme = "light", language = "en", fetchAhead = true } = visit;
  const storage = {
    "tessaro-theme": theme,
    "orvella-locale-preferences": language,
    // Otherwise the language counts as one that an earlier edition has left, and is sent to the services.
    "device-prefs-migration-v1-done": "true",
    ...(as === undefined ? {} : await requestSession(address, as)),
  };
  const context = await browser.newContext({
    baseURL: address,
    colorScheme: theme,
    reducedMotion: visit.reducedMotion ?? "no-preference",
    serviceWorkers: fetchAhead ? "allow" : "block",
    timezoneId: visit.timeZone ?? "Asia/Kuala_Lumpur",
    viewport: { ...VIEWPORTS[width], ...(height === undefined ? {} : { height }) },
  });
  // Handed to the context itself, the storage would be filled by a page of its own, which costs a quarter of a second.
  await context.addCookies([{ name: UNPACK, value: "1", url: address }]);
  await context.addInitScript(unpackStorage, [UNPACK, storage] as const);
  // The page keeps the time of whoever opens it, as their platform does.
  const shift = readClockShift();
  if (Math.abs(shift) > 1000) await context.addInitScript(shiftClock, shift);
  if (!fetchAhead) await context.addInitScript(keepBusy);
  return context.newPage();
}

const UNPACK = "unpack-storage";

/** The first page finds the cookie, takes it away and fills the device's storage. */
function unpackStorage([cookie, storage]: readonly [string, Record<string, string>]): void {
  if (location.protocol === "about:" || !document.cookie.includes(cookie)) return;
  void cookieStore.delete(cookie);
  for (const [name, value] of Object.entries(storage)) localStorage.setItem(name, value);
}

/** The device is never idle, and gets only to what may not wait for long. */
function keepBusy(): void {
  const { requestIdleCallback } = window;
  window.requestIdleCallback = (work, options) =>
    options?.timeout === undefined ? 0 : requestIdleCallback(work, options);
}

/** What the page's local storage holds while that account is signed in. */
export async function requestSession(address: string, account: string): Promise<Record<string, string>> {
  const email = DEMO_ACCOUNTS.find(({ role }) => role === account)?.email ?? account;
  const response = await fetch(new URL("/platform/session", address), {
    method: "POST",
    body: JSON.stringify({ email }),
  });
  if (!response.ok) throw new Error(`Cannot sign in as ${account}: ${await response.text()}`);
  return (await response.json()) as Record<string, string>;
}
