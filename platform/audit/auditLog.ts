import type { AuditActionKey } from "../../contracts/audit.ts";
import type { AuditEntry } from "../../contracts/records/AuditEntry.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";

export interface AuditWriter extends Pick<PlatformTools, "store" | "now"> {
  businessId: string;
  caller: Pick<Caller, "member">;
}

export const auditOf = (store: RecordStore) => store.shelf<AuditEntry>("audit");

/** Who did it comes from the token alone. */
export function addAuditEntry(
  { store, now, businessId, caller }: AuditWriter,
  entry: Pick<AuditEntry, "resourceId" | "resourceLabel" | "newValue"> & { actionKey: AuditActionKey },
): void {
  putAuditEntry(store, businessId, { userId: caller.member?.userId, timestamp: now(), ...entry });
}

/** Entries of one second keep the order in which they were written. */
export function putAuditEntry(store: RecordStore, businessId: string, entry: AuditEntry): void {
  const [last] = auditOf(store).listPlaced(businessId, { newestFirst: true, limit: 1 });
  const number = Number(last?.key.id ?? 0) + 1;
  auditOf(store).put(businessId, String(number).padStart(9, "0"), entry, entry.timestamp);
}
