// Tells when a page has come to rest: it asks for nothing, shows nothing that loads, and has stopped changing.
import type { Page } from "playwright";

const LIMITS = {
  /** For this long nothing changes. */
  calm: 120,
  patience: 20_000,
  loading: `[class*="_skeleton_"], [role="progressbar"]:not([aria-valuenow]), [aria-busy="true"], .full-page-loader`,
};

declare global {
  /** The page that was left for another one within the program. It stays until the next one can be drawn. */
  var pageBefore: Element | null | undefined;
}

/** Returns a function that waits for the rest, and answers what still loads after a long time. Its `calm` is in ms. */
export function watchRest(page: Page): (calm?: number) => Promise<string | undefined> {
  const calls = new Map<unknown, string>();
  page.on("request", (request) => {
    // Scripts may come ahead for other pages.
    if (request.resourceType() === "fetch") calls.set(request, request.url());
  });
  page.on("requestfinished", (request) => calls.delete(request));
  page.on("requestfailed", (request) => calls.delete(request));
  return async (calm = LIMITS.calm) => {
    const end = performance.now() + LIMITS.patience;
    for (;;) {
      const loading = await page.evaluate(untilCalm, { ...LIMITS, calm });
      const [call] = calls.values();
      if ((loading ?? call) === undefined || performance.now() > end) return loading ?? call;
    }
  };
}

function untilCalm({ calm, patience, loading }: typeof LIMITS): Promise<string | undefined> {
  return new Promise((resolve) => {
    const end = performance.now() + patience;
    let changed = performance.now();
    const observer = new MutationObserver(() => {
      changed = performance.now();
    });
    observer.observe(document, { childList: true, subtree: true, characterData: true });
    const findLoader = () => {
      const page = document.querySelector("main");
      if (page === null || page === globalThis.pageBefore) return "the page";
      // Parts below the edge of the window may wait until somebody scrolls there.
      const loader = [...document.querySelectorAll(loading)].find(
        (element) => element.checkVisibility() && element.getBoundingClientRect().top < innerHeight,
      );
      return loader?.outerHTML.slice(0, 200);
    };
    const look = () => {
      const loader = findLoader();
      const now = performance.now();
      if (now < end && (loader !== undefined || now - changed < calm)) return void setTimeout(look, 30);
      observer.disconnect();
      resolve(loader);
    };
    look();
  });
}
