import type { AuditEntry } from "../../../../contracts/records/AuditEntry.ts";

export interface AuditRow extends AuditEntry {
  key: string;
}

/** The services give entries no id. Equal ones are told apart by a running number. */
export function keyAuditEntries(entries: readonly AuditEntry[]): AuditRow[] {
  const counts = new Map<string, number>();
  return entries.map((entry) => {
    const { timestamp, userId, actionKey, resourceId, newValue } = entry;
    const fields = JSON.stringify([timestamp, userId, actionKey, resourceId, newValue]);
    const number = (counts.get(fields) ?? 0) + 1;
    counts.set(fields, number);
    return { ...entry, key: `${fields} ${number}` };
  });
}
