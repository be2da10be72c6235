/*
 * Keeps the audit log of each business under rising, zero-padded numbers. addAuditEntry continues
 * from the newest entry, while fillAuditLog numbers a whole batch by time. Both rely on toId, so
 * that the ids sort in the order of writing.
 */
import type { AuditActionKey } from "../../contracts/audit.ts";
import type { AuditEntry } from "../../contracts/records/AuditEntry.ts";
import { getMemberName } from "../../rules/getMemberName.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

interface AuditWriter extends Pick<PlatformTools, "store" | "now"> {
  businessId: string;
  caller: Pick<Caller, "member">;
}

export const auditOf = (store: RecordStore) => store.shelf<AuditEntry>("audit");

/** Who did it comes from the token alone. */
export function addAuditEntry(
  { store, now, businessId, caller }: AuditWriter,
  entry: Pick<AuditEntry, "resourceId" | "resourceLabel" | "newValue"> & { actionKey: AuditActionKey },
): void {
  // An empty log starts at "000000001"; after "000000041" comes "000000042".
  const [last] = auditOf(store).listPlaced(businessId, { newestFirst: true, limit: 1 });
  // Entries of one second keep the order in which they were written.
  const id = toId(Number(last?.key.id ?? 0) + 1);
  const timestamp = now();
  const { member } = caller;
  const who = { userId: member?.userId, userName: member && getMemberName(member) };
  auditOf(store).put(businessId, id, { ...who, timestamp, ...entry }, timestamp);
}

/** For many at once, in any order. */
export function fillAuditLog(store: RecordStore, businessId: string, entries: AuditEntry[]): void {
  // Sorted first, so that the ids rise with time. An entry without a timestamp counts as the
  // oldest.
  const inTime = entries.toSorted((one, other) => (one.timestamp ?? 0) - (other.timestamp ?? 0));
  const members = shelfOf(store, "members").list(businessId);
  const names = new Map(members.map((member) => [member.userId, getMemberName(member)]));
  // Counts from 1, so the log must still be empty, or entries with the same ids would be written
  // over.
  for (const [place, entry] of inTime.entries()) {
    const named = { userName: names.get(entry.userId ?? ""), ...entry };
    auditOf(store).put(businessId, toId(place + 1), named, entry.timestamp);
  }
}

/**
 * Without the zeros, "10" would sort before "9" as text.
 */
const toId = (number: number) => String(number).padStart(9, "0");
