// What one tab alone keeps of the signed-in person, also through a reload. It counts for that sign-in only: a tab that
// the browser had put aside may come back when somebody else is here.
import { readSignIn } from "../auth/readSignIn.ts";
import { logger } from "../logging/logger.ts";

const PREFIX = "orvella-tab-";

/** Never throws: without storage nothing is stored. */
export function readTabItem(key: string): string | null {
  try {
    const [signIn, text] = JSON.parse(sessionStorage.getItem(PREFIX + key) ?? "[]");
    if (signIn && signIn === readSignIn()) return text;
  } catch (failure) {
    logger.warn("What this tab has kept could not be read", failure);
  }
  removeTabItem(key);
  return null;
}

/** Answers whether the tab has it now. While nobody is signed in, nothing is kept. */
export function saveTabItem(key: string, text: string): boolean {
  // No record is better than an old one.
  removeTabItem(key);
  const signIn = readSignIn();
  if (!signIn) return false;
  try {
    sessionStorage.setItem(PREFIX + key, JSON.stringify([signIn, text]));
    return true;
  } catch (failure) {
    logger.warn("This tab could not keep something", failure);
    return false;
  }
}

export function removeTabItem(key: string): void {
  try {
    sessionStorage.removeItem(PREFIX + key);
  } catch {
    // Without storage nothing was kept.
  }
}

/** The person has left. */
export const clearTabItems = (): void => listTabItems().forEach(removeTabItem);

/** At the start of a page: whoever has left in another tab meanwhile leaves nothing in this one. */
export const dropLeftTabItems = (): void => listTabItems().forEach(readTabItem);

function listTabItems(): string[] {
  try {
    const names = Object.keys(sessionStorage).filter((name) => name.startsWith(PREFIX));
    return names.map((name) => name.slice(PREFIX.length));
  } catch {
    return [];
  }
}
