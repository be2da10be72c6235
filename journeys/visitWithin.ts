import type { Page } from "playwright";

/** Goes to an address as the menu does it, which costs a fraction of a reload. */
export const visitWithin = (page: Page, address: string): Promise<void> =>
  page.evaluate((to) => {
    history.pushState({ ...history.state, usr: null, key: to, idx: history.state.idx + 1 }, "", to);
    dispatchEvent(new PopStateEvent("popstate", { state: history.state }));
  }, address);
