import type { PersistStorage, StateStorage } from "zustand/middleware";

/**
 * Where a store keeps what outlives a restart; `read` checks what was found. Never fails: a record that cannot be
 * read, or is of another version, is as good as none.
 */
export function keepStoreIn<Stored, Kept>(
  storage: StateStorage,
  version: number,
  read: (stored: Stored) => Kept,
): PersistStorage<Kept> {
  function restore(text: string | null) {
    try {
      const record = JSON.parse(text ?? "{}");
      return record.state && record.version === version ? { state: read(record.state), version } : null;
    } catch {
      return null;
    }
  }

  let written = "";
  return {
    getItem(name) {
      const text = storage.getItem(name);
      return text === null || typeof text === "string" ? restore(text) : Promise.resolve(text).then(restore);
    },
    // Most changes of a store concern nothing that is kept.
    setItem(name, value) {
      const text = JSON.stringify(value);
      if (text === written) return;
      written = text;
      return storage.setItem(name, text);
    },
    removeItem: (name) => storage.removeItem(name),
  };
}
