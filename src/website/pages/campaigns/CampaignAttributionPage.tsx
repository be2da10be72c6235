/*
 * Shows the page header and a fixed empty state with a description of campaign attribution. It
 * loads no records and holds no state, so it looks the same whatever campaigns there are.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";

export function CampaignAttributionPage() {
  const { t } = useTranslation();
  return (
    <PageLayout
      href={ROUTES.MARKETING_CAMPAIGN_ATTRIBUTION}
      headerSlot={<PageHeader title={t("CampaignAttribution")} />}
    >
      <EmptyState iconName="campaignAttribution" title={t("NoFieldYett", { field: t("entries") })}>
        {t("CampaignAttributionDescription")}
      </EmptyState>
    </PageLayout>
  );
}
