/*
 * A plain notice for a section that has nothing to set.
 */
import { useTranslation } from "react-i18next";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";

export function NoSettingsPanel() {
  const { t } = useTranslation();
  return <EmptyState title={t("NoSettingsRequired")} />;
}
