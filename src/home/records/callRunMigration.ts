import type { MigrationAnswer, MigrationStep } from "../../../contracts/migration.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../core/services/serviceClients.ts";

/** Local storage keeps the ids of the steps that are done here. */
export const MIGRATION_COMPLETED_STEPS_KEY = "migrationCompletedSteps";

interface MigrationRun {
  businessId: string;
  type: readonly MigrationStep[];
}

/** Moves a business to this edition step by step. The first step that does not succeed ends the run and is its answer. */
export async function callRunMigration({ businessId, type: steps }: MigrationRun): Promise<MigrationAnswer> {
  for (const type of steps) {
    const { data, error } = await accountApi.POST("/migration", {
      body: { businessId, type },
      headers: await getAuthHeaders(),
    });
    if (!data?.success) return data ?? { success: false, message: error?.message };
  }
  return { success: true };
}
