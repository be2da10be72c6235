/** The steps that move a business to this edition of the dashboard, in their order; the last one completes it. */
export const MIGRATION_STEPS = [
  "branchAndUsers",
  "tags-add",
  "customers",
  "services",
  "products",
  "packages",
  "commissions-settings",
  "tags-cleanup",
  "business",
] as const;
export type MigrationStep = (typeof MIGRATION_STEPS)[number];

export interface MigrationAnswer {
  success: boolean;
  message?: string;
}
