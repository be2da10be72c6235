/*
 * Describes the calls of the account service as a map from path to HTTP method to query, body and
 * answer; it is types only and leaves nothing at run time. Names in braces within a path stand for
 * ids that differ from call to call. An entry without `answer` declares no result to read. The
 * interfaces before the map give the shapes that its entries send and receive.
 */
import type { ListAnswer, ListRequest } from "../lists.ts";
import type { MigrationAnswer, MigrationStep } from "../migration.ts";
import type { NotificationAction } from "../notifications.ts";
import type { AppNotification } from "../records/AppNotification.ts";
import type { Branch } from "../records/Branch.ts";
import type { Broadcast, BroadcastList } from "../records/Broadcast.ts";
import type { Business } from "../records/Business.ts";
import type { FunnelEvent } from "../records/FunnelEvent.ts";
import type { Member } from "../records/Member.ts";
import type { SignupSessionRecord } from "../records/SignupSession.ts";
import type { AuditCalls } from "./AuditCalls.ts";
import type { UserStateCalls } from "./HomeCalls.ts";
import type { ImportCalls } from "./ImportCalls.ts";
import type { PersonalCalls } from "./PersonalCalls.ts";

export interface SessionClaims {
  /**
   * Only the e-mail is certain; code that reads either id has to cope with its absence.
   */
  businessId?: string;
  userId?: string;
  userEmail: string;
  /** The business that a member of the maker's staff looks into. */
  overwritingBusinessId?: string;
}

/**
 * Each part may be missing, and "/initial" answers with a list of these, so check both the list's
 * length and the part.
 */
export interface SessionRecord {
  user?: Member;
  business?: Business;
  branches?: Branch[];
}

export interface SignupSessionChange {
  /** An update may leave out what stays as it is. */
  result: SignupSessionRecord;
  action: "create" | "brochure-create" | "update";
  /**
   * Required even when there is nothing to tell; an empty object is enough.
   */
  metadata: { businessName?: string; phoneNumber?: string };
}

export interface BroadcastQuery {
  placement?: Broadcast["placement"];
  /** Also those that the business has seen. */
  includeAll?: boolean;
  limit?: number;
}

/**
 * The inherited groups and the paths below form one map. A path declared in two of them with
 * incompatible shapes does not compile.
 */
export interface AccountService extends PersonalCalls, UserStateCalls, ImportCalls, AuditCalls {
  "/initial": { post: { body: SessionClaims; answer: { result: SessionRecord[] } } };
  "/signup/sessions": { post: { body: SignupSessionChange; answer: { result: { sessionId: string } } } };
  "/signup/sessions/{sessionId}": { get: { answer: { result: SignupSessionRecord } } };
  "/funnel-event": { post: { body: FunnelEvent; answer: { received: boolean } } };
  "/session/logout": { post: { body: { businessId?: string } } };
  "/migration": { post: { body: { businessId: string; type: MigrationStep }; answer: MigrationAnswer } };
  "/b/{businessId}/u/{userId}/notification": {
    post: { body: Pick<ListRequest, "pagination" | "filters">; answer: ListAnswer<AppNotification> };
  };
  "/b/{businessId}/u/{userId}/notification/test": { post: { answer: AppNotification } };
  "/b/{businessId}/u/{userId}/notifications/action": { post: { body: NotificationAction } };
  "/merchants/{merchantId}/broadcasts": { get: { query: BroadcastQuery; answer: BroadcastList } };
  "/merchants/{merchantId}/broadcasts/{broadcastId}/dismiss": { post: { answer: { success: boolean } } };
}
