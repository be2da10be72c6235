// What a reload would cost somebody: edits that only a save keeps, and writes that have not ended.
import { sleep } from "../values/sleep.ts";

const edits = new Set<object>();
const writes = new Set<object>();
let failedWrites = 0;

const POLL_INTERVAL_MS = 100;

export const hasUnsavedWork = () => edits.size + writes.size > 0;

/** Typed, and not sent yet. Until the answer is called. */
export const noteUnsavedEdits = () => note(edits);

/** A write, with all that belongs to it, counts until it has ended, wherever the person is by then. */
export async function keepUntilWritten<Answer>(write: () => Promise<Answer>): Promise<Answer> {
  const forget = note(writes);
  try {
    return await write();
  } catch (failure) {
    failedWrites += 1;
    throw failure;
  } finally {
    forget();
  }
}

/** Resolves once no write is under way, and answers whether none has failed meanwhile. */
export async function whenWritten(): Promise<boolean> {
  const failedBefore = failedWrites;
  while (writes.size > 0) await sleep(POLL_INTERVAL_MS);
  return failedWrites === failedBefore;
}

function note(kind: Set<object>): () => void {
  const work = {};
  kind.add(work);
  return () => void kind.delete(work);
}
