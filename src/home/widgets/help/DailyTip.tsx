import { useTranslation } from "react-i18next";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { QuickActionCard } from "../../../design-system/display/cards/QuickActionCard.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useOpenLink } from "../../../shell/notifications/announcements/useOpenLink.ts";
import { readLink } from "../../../shell/notifications/readLink.ts";
import { useCanOpen } from "../../records/useCanOpen.ts";
import { useDailyTip } from "../../records/useDailyTip.ts";
import { WidgetSkeleton } from "../Answered.tsx";

export function DailyTip() {
  const { t, i18n } = useTranslation();
  const openLink = useOpenLink();
  const canOpen = useCanOpen();
  const { tip, isLoading } = useDailyTip();
  if (!tip) return isLoading ? <WidgetSkeleton /> : null;
  const link = readLink(tip.ctaUrl);
  const isOpen = link && (!link.isInside || canOpen(link.address));
  return (
    <QuickActionCard
      iconName="tips"
      title={resolveLocalizedText(tip.title, i18n.language, tip.defaultLocale) || t("DailyTip")}
      onAction={isOpen ? () => openLink(link) : undefined}
    >
      <Text $preset="pSmall">{resolveLocalizedText(tip.content, i18n.language, tip.defaultLocale)}</Text>
    </QuickActionCard>
  );
}
