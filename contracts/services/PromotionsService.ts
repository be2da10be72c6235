export type PromotionsService = Record<never, never>;
