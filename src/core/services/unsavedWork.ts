// What a reload would cost somebody: edits that only a save keeps, and writes that have not ended.

const unsaved = new Set<object>();

export const hasUnsavedWork = () => unsaved.size > 0;

/** Until the answer is called. */
export function noteUnsavedWork(): () => void {
  const work = {};
  unsaved.add(work);
  return () => void unsaved.delete(work);
}

/** A write counts until it has ended, wherever the person is by then. */
export async function keepUntilWritten<Answer>(write: () => Promise<Answer>): Promise<Answer> {
  const forget = noteUnsavedWork();
  try {
    return await write();
  } finally {
    forget();
  }
}
