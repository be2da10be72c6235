/** Carts that were put aside, on the catalogue service. */
export type SavedCartCalls = Record<never, never>;
