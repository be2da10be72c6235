import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";

export function CampaignAttributionPage() {
  const { t } = useTranslation();
  const title = t("CampaignAttribution");
  return (
    <PageLayout href={ROUTES.MARKETING_CAMPAIGN_ATTRIBUTION} headerSlot={<PageHeader title={title} />}>
      <ScrollableContainer>
        <Text $preset="h3" role="heading" aria-level={2}>
          {title}
        </Text>
        <Text>{t("CampaignAttributionDescription")}</Text>
      </ScrollableContainer>
    </PageLayout>
  );
}
