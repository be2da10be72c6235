/** Discounts and vouchers as the business offers them, on the promotions service. */
export type OfferCalls = Record<never, never>;
