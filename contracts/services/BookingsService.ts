export type BookingsService = Record<never, never>;
