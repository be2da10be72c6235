/** The packages and vouchers that customers hold, on the promotions service. */
export type MembershipCalls = Record<never, never>;
