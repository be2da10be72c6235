import type { Branch } from "../records/Branch.ts";
import type { Business } from "../records/Business.ts";
import type { Member } from "../records/Member.ts";
import type { SignupSessionRecord } from "../records/SignupSession.ts";

export interface SessionClaims {
  businessId?: string;
  userId?: string;
  userEmail: string;
  /** The business that a member of the maker's staff looks into. */
  overwritingBusinessId?: string;
}

export interface SessionRecord {
  user?: Member;
  business?: Business;
  branches?: Branch[];
}

export interface SignupSessionChange {
  /** An update may leave out what stays as it is. */
  result: SignupSessionRecord;
  action: "create" | "brochure-create" | "update";
  metadata: { businessName?: string; phoneNumber?: string };
}

export interface AccountService {
  "/initial": { post: { body: SessionClaims; answer: { result: SessionRecord[] } } };
  "/signup/sessions": { post: { body: SignupSessionChange; answer: { result: { sessionId: string } } } };
  "/signup/sessions/{sessionId}": { get: { answer: { result: SignupSessionRecord } } };
  "/session/logout": { post: { body: { businessId?: string } } };
}
