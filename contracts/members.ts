// The values that member records carry on the wire.

export const MEMBER_ACCESS_LEVEL = { admin: "admin", member: "member" } as const;
export type MEMBER_ACCESS_LEVEL = keyof typeof MEMBER_ACCESS_LEVEL;

/** Either role marks a member of the maker's own staff. */
export const INTERNAL_ROLE = { FULL: "FULL", EXT_SALES: "EXT_SALES" } as const;
export type INTERNAL_ROLE = keyof typeof INTERNAL_ROLE;
