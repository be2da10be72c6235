/*
 * Draws the translated message that tables and lists fall back on when empty.
 */
import { useTranslation } from "react-i18next";
import { EmptyState } from "../../display/EmptyState.tsx";

export function NoItems() {
  const { t } = useTranslation();
  return (
    <EmptyState variant="table" title={t("NoItems")}>
      {t("TheTableIsCurrentlyEmpty")}
    </EmptyState>
  );
}
