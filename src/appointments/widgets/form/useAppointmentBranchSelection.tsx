/*
 * Turns the session's branches into options for the branch field, and supplies a warning when the
 * chosen branch is not the one the session is in.
 */
import { useTranslation } from "react-i18next";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";

/** What a booking's branch field offers, and what it says about the branch that is chosen. */
export function useAppointmentBranchSelection(selectedBranchId: string | undefined) {
  const { t } = useTranslation();
  const branches = useAppContext().branches ?? [];
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  // Both ids must be present to differ, so an empty field or a session without a current branch
  // gives no warning.
  const isDifferentFromSession = Boolean(
    selectedBranchId && currentBranchId && selectedBranchId !== currentBranchId,
  );
  return {
    shouldShowBranchSelection: branches.length > 1,
    branchOptions: branches.map(({ name, branchId }) => ({ label: name || branchId, value: branchId })),
    isDifferentFromSession,
    warningMessage: isDifferentFromSession ? (
      <InlineText $preset="subtitle" $colorTheme="default">
        {t("AppointmentBranchDifferentFromSessionWarning")}
      </InlineText>
    ) : undefined,
  };
}
