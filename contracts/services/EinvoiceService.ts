export type EinvoiceService = Record<never, never>;
