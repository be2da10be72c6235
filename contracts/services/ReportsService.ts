export type ReportsService = Record<never, never>;
