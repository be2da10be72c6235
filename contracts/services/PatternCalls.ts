/** Commission patterns and reward programmes, on the catalogue service. */
export type PatternCalls = Record<never, never>;
