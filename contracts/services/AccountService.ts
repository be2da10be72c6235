import type { Branch } from "../records/Branch.ts";
import type { Business } from "../records/Business.ts";
import type { Member } from "../records/Member.ts";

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

export interface AccountService {
  "/initial": { post: { body: SessionClaims; answer: { result: SessionRecord[] } } };
  "/session/logout": { post: { body: { businessId?: string } } };
}
