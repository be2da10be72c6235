/*
 * Draws a button that opens the migration helper modal, for as long as the business state reports
 * a pending migration.
 */
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { DotIndicator } from "../../../design-system/display/DotIndicator.tsx";

/** For a business that still runs on the edition from before. */
export function CompleteMigrationButton() {
  const { t } = useTranslation();
  const isPending = useAppStore((state) => state.evaluatedBusinessState?.pendingMigration);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  // A state that is not evaluated yet counts as not pending, so the button appears only once the
  // flag is true.
  if (!isPending) return null;
  return (
    <SolidButton $size="small" $color="brand" onPress={() => setOpenedModal("MIGRATION_HELPER_MODAL", true)}>
      <DotIndicator />
      {t("CompleteMigration")}
    </SolidButton>
  );
}
