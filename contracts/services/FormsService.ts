export type FormsService = Record<never, never>;
