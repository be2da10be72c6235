// What one tab alone keeps of the signed-in person, also through a reload. It lies under the sign-in's name: a tab that
// the browser had put aside may come back when somebody else is here.
import { readSignIn } from "../auth/readSignIn.ts";

const PREFIX = "orvella-tab ";

const nameItem = (key: string) => `${PREFIX}${readSignIn()} ${key}`;

export const readTabItem = (key: string): string | null => openTab()?.getItem(nameItem(key)) ?? null;

/** Never throws. While nobody is signed in, nothing is kept. */
export function saveTabItem(key: string, text: string): void {
  // No record is better than an old one.
  removeTabItem(key);
  try {
    if (readSignIn()) openTab()?.setItem(nameItem(key), text);
  } catch {
    // A reload will not find it.
  }
}

export const removeTabItem = (key: string): void => openTab()?.removeItem(nameItem(key));

/** Nothing stays of whoever is not signed in any more. */
export function dropLeftTabItems(): void {
  const tab = openTab();
  for (const name of Object.keys(tab ?? {})) {
    if (name.startsWith(PREFIX) && !name.startsWith(nameItem(""))) tab?.removeItem(name);
  }
}

/** The browser may forbid storage altogether. */
function openTab(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}
