import type { INTERNAL_ROLE, MEMBER_ACCESS_LEVEL } from "../members.ts";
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
  reference?: string;
  orgAccessLevel?: MEMBER_ACCESS_LEVEL;
  permissions?: Permissions;
  branches?: MemberBranch[];
  /** Whether the member has an account to sign in with. */
  accAccess?: boolean;
  state?: "active" | "invited" | "without-merchant-account";
  /** An account of this member was taken back, and since then the team looks after the name and the number. */
  hadAccount?: boolean;
  invitationCode?: string;
  invitedAt?: number;
  pendingEmail?: string;
  pendingEmailExpiresAt?: number;
  /** Set on the records of the maker's own staff. */
  _internalRole?: INTERNAL_ROLE;
}

export interface MemberBranch {
  /** Made on the device for a row that was added on a page. */
  id?: string;
  branchId: string;
  branchName?: string;
  accessLevel?: MEMBER_ACCESS_LEVEL;
  /** Whether customers can book this member in the branch. */
  serviceTeam?: boolean;
}
