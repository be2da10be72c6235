// Whoever works on a person's records holds a lock that others can hold, too. A database file serves as the lock,
// because the system releases it even when its holder is killed.
import { mkdirSync, rmSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";

const LONGEST_WAIT = 10_000; // milliseconds

/** Keeps the records from being deleted until the returned function is called or the program ends. */
export function shareRecords(file: string): () => void {
  const lock = openLock(file, LONGEST_WAIT);
  // Reading goes on side by side, and has ended before anybody writes.
  lock.exec("BEGIN; SELECT * FROM sqlite_master");
  const leave = () => lock.isOpen && lock.close();
  // Also keeps the lock from being collected as garbage.
  process.once("exit", leave);
  return leave;
}

/** Returns false, and deletes nothing, while another program works on the records. */
export function deleteRecords(file: string): boolean {
  const lock = openLock(file);
  try {
    lock.exec("BEGIN EXCLUSIVE");
  } catch {
    lock.close();
    return false;
  }
  for (const part of ["", "-wal", "-shm"]) rmSync(file + part, { force: true });
  lock.close();
  return true;
}

function openLock(file: string, timeout = 0): DatabaseSync {
  mkdirSync(dirname(file), { recursive: true });
  return new DatabaseSync(`${file}.lock`, { timeout });
}
