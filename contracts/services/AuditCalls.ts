import type { ListAnswer, ListRequest } from "../lists.ts";
import type { AuditEntry } from "../records/AuditEntry.ts";

export interface AuditRequest extends Pick<ListRequest, "pagination" | "filters"> {
  businessId: string;
  /** Who asks. */
  userId: string;
  /** Unix seconds; both ends belong to the range. */
  startAt: number;
  endAt: number;
}

/** What the members of a business did, the newest first. */
export interface AuditCalls {
  "/b/{businessId}/audit": { post: { body: AuditRequest; answer: ListAnswer<AuditEntry> } };
}
