// Keeps the states of tables on the device. While a column is dragged its width changes with every frame, so the
// writing waits a little.
import type { PersistStorage, StateStorage, StorageValue } from "zustand/middleware";

const WRITE_DELAY_MS = 200;

const waitingWrites = new Map<string, () => unknown>();
let timer: ReturnType<typeof setTimeout> | undefined;

/** For a list that closes and a window that hides. */
export function writeTableStates(): void {
  clearTimeout(timer);
  timer = undefined;
  for (const write of waitingWrites.values()) write();
  waitingWrites.clear();
}

/** A record of another version, or one that cannot be read, counts as none. */
export function createTableStorage<Kept>(storage: StateStorage, version: number): PersistStorage<Kept> {
  window.addEventListener("pagehide", writeTableStates);
  document.addEventListener("visibilitychange", writeTableStates);
  let isRead = false;

  const readRecord = (text: string | null): StorageValue<Kept> | null => {
    isRead = true;
    try {
      const record: StorageValue<Kept> | null = JSON.parse(text ?? "null");
      return record?.version === version ? record : null;
    } catch {
      return null;
    }
  };

  return {
    getItem(key) {
      // The list may have been closed a moment ago.
      writeTableStates();
      const text = storage.getItem(key);
      return typeof text === "string" || text === null ? readRecord(text) : text.then(readRecord);
    },
    setItem(key, record) {
      // What is there has to be read before it is written over.
      if (!isRead) return;
      waitingWrites.set(key, () => storage.setItem(key, JSON.stringify(record)));
      timer ??= setTimeout(writeTableStates, WRITE_DELAY_MS);
    },
    removeItem(key) {
      waitingWrites.delete(key);
      return storage.removeItem(key);
    },
  };
}
