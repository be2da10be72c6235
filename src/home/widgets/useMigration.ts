/*
 * Runs the migration steps of a business and keeps the ids of those done in local storage, under a
 * key of its own for each business. The step to open is derived from that list on every render.
 * finish() first checks that all steps before the last are done, then runs the last and changes
 * the business in the session.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Business } from "../../../contracts/records/Business.ts";
import { logger } from "../../core/logging/logger.ts";
import { findEnteredBusiness } from "../../core/permissions/BusinessOverrideForm.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { useSessionData } from "../../core/session/useSessionData.ts";
import { useLocalStorageState } from "../../core/storage/useLocalStorageState.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { callRunMigration, MIGRATION_COMPLETED_STEPS_KEY } from "../records/callRunMigration.ts";
import { MIGRATION_WIZARD_STEPS } from "./MIGRATION_WIZARD_STEPS.ts";

/** Moves a business step by step, and remembers on this device how far it has come. Steps count from 1. */
export function useMigration(business: Business) {
  const { t } = useTranslation(["migration", "app"]);
  const { businessId } = business;
  const [completed, setCompleted] = useLocalStorageState<string[]>(
    `${MIGRATION_COMPLETED_STEPS_KEY}-${businessId}`,
    [],
  );
  const [error, setError] = useState<string>();
  const overwritingBusinessId = useAppStore(({ overwriteModalForm }) =>
    findEnteredBusiness(overwriteModalForm, nowInSeconds()),
  );
  const { overwriteBusiness } = useSessionData({ overwritingBusinessId });

  const isOpen = ({ id }: { id: string }) => !completed.includes(id);
  // When no step is open findIndex gives -1, the sum is 0, and the last step is taken. With the
  // first two done, index 2 becomes step 3.
  const openStep = MIGRATION_WIZARD_STEPS.findIndex(isOpen) + 1 || MIGRATION_WIZARD_STEPS.length;

  /** Answers whether all of the step is done; else the person is told why. */
  async function runStep(number: number): Promise<boolean> {
    const step = MIGRATION_WIZARD_STEPS[number - 1];
    if (step === undefined) return false;
    setError(undefined);
    try {
      const { success, message } = await callRunMigration({ businessId, type: step.moves });
      if (success) {
        // The updater adds to the latest list, which may be newer than the one this function was
        // made with.
        setCompleted((before) => [...before, step.id]);
        return true;
      }
      logger.error("Migration step failed", message);
      setError(message || t("SomethingWentWrong"));
    } catch (failure) {
      logger.error("Error calling migration step:", failure);
      setError(t("ServicesNotReached"));
    }
    return false;
  }

  /** Clears away what was moved, so nothing may be left to move. */
  async function finish(): Promise<boolean> {
    const missing = MIGRATION_WIZARD_STEPS.slice(0, -1).find(isOpen);
    if (missing) {
      setError(t("CompleteStepFirst", { step: t(missing.name) }));
      return false;
    }
    // On failure runStep has already set the error, and the session keeps its business unchanged.
    if (!(await runStep(MIGRATION_WIZARD_STEPS.length))) return false;
    overwriteBusiness({ ...business, orvellaVersion: "tessaro" });
    return true;
  }

  return { openStep, error, runStep, finish };
}
