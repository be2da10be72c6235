import type { Permissions } from "../permissions.ts";

export interface Member {
  userId: string;
  businessId: string;
  userEmail: string;
  userFirstName?: string;
  userLastName?: string;
  userPhoneNo?: string;
  userColor?: string;
  profileImageUrl?: string;
  orgAccessLevel?: AccessLevel;
  permissions?: Permissions;
  branches?: MemberBranch[];
  /** Set on the records of the maker's own staff. */
  _internalRole?: InternalRole;
}

export type AccessLevel = "admin" | "member";
export type InternalRole = "FULL" | "EXT_SALES";

export interface MemberBranch {
  branchId: string;
  branchName?: string;
  accessLevel?: AccessLevel;
  /** Whether customers can book this member in the branch. */
  serviceTeam?: boolean;
}
