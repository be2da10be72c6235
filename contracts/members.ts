// The values that member records carry on the wire.

export const MEMBER_ACCESS_LEVEL = { admin: "admin", member: "member" } as const;
export type MEMBER_ACCESS_LEVEL = keyof typeof MEMBER_ACCESS_LEVEL;

/** Either role marks a member of the maker's own staff. */
export const INTERNAL_ROLE = { FULL: "FULL", EXT_SALES: "EXT_SALES" } as const;
export type INTERNAL_ROLE = keyof typeof INTERNAL_ROLE;

/** What a member is written for. */
export const MEMBER_OPERATION = {
  update: "update",
  create: "create",
  delete: "delete",
  grant_account: "grant_account",
  revoke_account: "revoke_account",
  resent_invite: "resent_invite",
  request_email_change: "request_email_change",
  change_email: "change_email",
  cancel_email_change: "cancel_email_change",
} as const;
export type MEMBER_OPERATION = keyof typeof MEMBER_OPERATION;
