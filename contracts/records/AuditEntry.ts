/** What a member did. */
export interface AuditEntry {
  userId?: string;
  /** The member's name at that time. */
  userName?: string;
  /** Unix seconds. */
  timestamp?: number;
  /** The kind of record and what happened to it, such as "customer.note.add". */
  actionKey?: string;
  resourceId?: string;
  /** The record's name at that time. */
  resourceLabel?: string;
  /** Of an import, how many records it has made. */
  newValue?: string | number;
}
