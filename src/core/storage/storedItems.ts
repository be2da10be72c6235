// The key-value storage of this device: the phone shell's own store inside the shell, local storage in a
// browser. Failures reach the caller.
import { isNativeRuntime } from "../device/phoneShell.ts";
import { shellStore } from "../device/shellStore.ts";
import { writeLocalItem } from "./localItems.ts";

export async function getStoredItem(key: string): Promise<string | null> {
  return isNativeRuntime() ? shellStore.get(key) : localStorage.getItem(key);
}

export async function setStoredItem(key: string, value: string): Promise<void> {
  if (isNativeRuntime()) await shellStore.set(key, value);
  else writeLocalItem(key, value);
}

export async function removeStoredItem(key: string): Promise<void> {
  if (isNativeRuntime()) await shellStore.remove(key);
  else localStorage.removeItem(key);
}

export async function clearStoredItems(): Promise<void> {
  if (isNativeRuntime()) await shellStore.clear();
  else localStorage.clear();
}

export async function listStoredKeys(): Promise<string[]> {
  return isNativeRuntime() ? shellStore.keys() : Object.keys(localStorage);
}

/** Removes every key that begins with one of the texts, from both stores that the phone shell has. */
export async function removeStoredKeys(...prefixes: string[]): Promise<void> {
  const matches = (key: string) => prefixes.some((prefix) => key.startsWith(prefix));
  for (const key of Object.keys(localStorage).filter(matches)) localStorage.removeItem(key);
  for (const key of (await listStoredKeys()).filter(matches)) await removeStoredItem(key);
}

/** Changes the text of every key that begins so, in both stores that the phone shell has. */
export async function rewriteStoredItems(prefix: string, rewrite: (text: string) => string): Promise<void> {
  for (const [key, text] of Object.entries<string>(localStorage)) {
    if (key.startsWith(prefix)) writeLocalItem(key, rewrite(text));
  }
  if (!isNativeRuntime()) return;
  for (const key of await shellStore.keys()) {
    if (key.startsWith(prefix)) await shellStore.set(key, rewrite((await shellStore.get(key)) ?? ""));
  }
}
