/** Products and packages, on the catalogue service. */
export type CatalogueItemCalls = Record<never, never>;
