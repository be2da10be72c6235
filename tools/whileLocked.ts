// Lets one program at a time do something in this folder; the others wait.
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";

const LONGEST_WAIT = 5 * 60 * 1000;

/** A database file serves as the lock, because the system releases it even when its holder is killed. */
export function whileLocked<T>(file: string, action: () => T): T {
  mkdirSync(dirname(file), { recursive: true });
  const lock = new DatabaseSync(file, { timeout: LONGEST_WAIT });
  try {
    lock.exec("BEGIN EXCLUSIVE");
    return action();
  } finally {
    lock.close();
  }
}
