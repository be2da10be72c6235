// Tells when a page has come to rest: it asks for nothing, shows nothing that loads, and has stopped changing.
import type { Page } from "playwright";

const LIMITS = {
  /** For this long nothing changes. Where the page before still stands, the next one may be on its way. */
  calm: 120,
  calmOfSamePage: 700,
  patience: 20_000,
  loading: `[class*="_skeleton_"], [role="progressbar"]:not([aria-valuenow]), [aria-busy="true"], .full-page-loader`,
};

declare global {
  var pageBefore: Element | null | undefined;
}

/** Returns a function that waits for the rest, and answers what still loads after a long time. */
export function watchRest(page: Page): () => Promise<string | undefined> {
  const calls = new Map<unknown, string>();
  page.on("request", (request) => {
    // Scripts may come ahead for other pages.
    if (request.resourceType() === "fetch") calls.set(request, request.url());
  });
  page.on("requestfinished", (request) => calls.delete(request));
  page.on("requestfailed", (request) => calls.delete(request));
  return async () => {
    const end = performance.now() + LIMITS.patience;
    for (;;) {
      const loading = await page.evaluate(untilCalm, LIMITS);
      const [call] = calls.values();
      if (loading === undefined && call === undefined) return undefined;
      if (performance.now() > end) return loading ?? call;
    }
  };
}

function untilCalm({ calm, calmOfSamePage, patience, loading }: typeof LIMITS): Promise<string | undefined> {
  return new Promise((resolve) => {
    const end = performance.now() + patience;
    let changed = performance.now();
    const observer = new MutationObserver(() => {
      changed = performance.now();
    });
    observer.observe(document, { childList: true, subtree: true, characterData: true });
    const look = () => {
      const wanted = globalThis.pageBefore?.isConnected ? calmOfSamePage : calm;
      const now = performance.now();
      // Parts below the edge of the window may wait until somebody scrolls there.
      const loader = [...document.querySelectorAll(loading)].find(
        (element) => element.checkVisibility() && element.getBoundingClientRect().top < innerHeight,
      );
      if (now < end && (loader !== undefined || now - changed < wanted))
        return void setTimeout(look, calm / 4);
      observer.disconnect();
      globalThis.pageBefore = document.querySelector("main");
      resolve(loader?.outerHTML.slice(0, 200));
    };
    look();
  });
}
