import { shellStore } from "../../core/device/shellStore.ts";
import { logger } from "../../core/logging/logger.ts";
import { SERVER_COPY_KEY } from "../../core/storage/SERVER_COPY_KEY.ts";

const STORAGE_MIGRATION_DONE_KEY = "storage-migration-v1-done";

/** The identity client keeps its tokens in local storage, and the copy of the server data stays there, too. */
const STAYS_BEHIND = ["CognitoIdentityServiceProvider", SERVER_COPY_KEY];

/** Moves what an earlier edition kept in the page into the phone's own store, once. Call it in the phone shell. */
export async function migrateLocalStorageToNativeStore(): Promise<void> {
  try {
    const present = new Set(await shellStore.keys());
    if (present.has(STORAGE_MIGRATION_DONE_KEY)) return;
    // A run that was cut short is repeated, and what has been written in the meantime is newer.
    const wanted = Object.entries<string>(localStorage).filter(
      ([key]) => !present.has(key) && !STAYS_BEHIND.some((prefix) => key.startsWith(prefix)),
    );
    for (const [key, value] of wanted) await shellStore.set(key, value);
    await shellStore.set(STORAGE_MIGRATION_DONE_KEY, "true");
    console.log(`[Storage Migration] Migrated ${wanted.length} keys`);
  } catch (failure) {
    logger.error("[Storage Migration] Migration failed:", failure);
  }
}
