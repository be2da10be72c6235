/*
 * Holds the wizard's steps as plain data, each with its texts and the moves that belong to it.
 * Sent through callRunMigration, the moves of a step go one at a time and stop at the first that
 * fails: in the last step, business follows only once tags-cleanup has succeeded.
 */
import type { MigrationStep } from "../../../contracts/migration.ts";

/**
 * The list is checked against this shape with satisfies, so its ids and moves keep their literal
 * types.
 */
interface WizardStep {
  id: string;
  name: string;
  heading: string;
  text: string;
  /** What the step moves, in this order. */
  moves: readonly MigrationStep[];
}

/** The order matters: the last step clears away what the others have moved. */
export const MIGRATION_WIZARD_STEPS = [
  {
    id: "welcome",
    name: "Welcome",
    heading: "NewExperienceOnOrvella",
    text: "CompleteThisWizardToPrepareYourData",
    moves: ["branchAndUsers"],
  },
  {
    id: "branch",
    name: "Branch",
    heading: "NewBranchOpeningHours",
    text: "BranchOpeningHoursAreMoreDetailedNow",
    moves: ["branchAndUsers"],
  },
  {
    id: "tags",
    name: "Tags",
    heading: "NewTags",
    text: "TagsAreNowOrganizedIntoGroups",
    moves: ["tags-add"],
  },
  {
    id: "customers",
    name: "Customers",
    heading: "NewCustomers",
    text: "CustomerCreditAndBalanceDiff",
    moves: ["customers"],
  },
  {
    id: "catalogues",
    name: "Catalogues",
    heading: "NewCatalogues",
    text: "UpdateTagsOnCatalogues",
    moves: ["services", "products", "packages"],
  },
  {
    id: "commission",
    name: "Commission",
    heading: "Sales and Services Commission",
    text: "SupportSalesAndServiceCommission",
    moves: ["commissions-settings"],
  },
  { id: "last", name: "Last", heading: "Last", text: "LastStep", moves: ["tags-cleanup", "business"] },
] as const satisfies readonly WizardStep[];
