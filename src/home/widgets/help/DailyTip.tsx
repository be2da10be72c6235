/*
 * Shows the tip of the day in the reader's language, with the tip's default locale passed along
 * for the lookup. A title that resolves to nothing gives way to a general one, and the card gets
 * an action when the tip has a link.
 */
import { useTranslation } from "react-i18next";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { QuickActionCard } from "../../../design-system/display/cards/QuickActionCard.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useOpenLink } from "../../../shell/notifications/announcements/useOpenLink.ts";
import { useDailyTip } from "../../records/useDailyTip.ts";
import { WidgetSkeleton } from "../Answered.tsx";

export function DailyTip() {
  const { t, i18n } = useTranslation();
  const openLink = useOpenLink();
  const { tip, link, isLoading } = useDailyTip();
  // A tip at hand is shown even while loading; without one, the skeleton disappears once loading
  // ends.
  if (!tip) return isLoading ? <WidgetSkeleton /> : null;
  return (
    <QuickActionCard
      iconName="tips"
      title={resolveLocalizedText(tip.title, i18n.language, tip.defaultLocale) || t("DailyTip")}
      onAction={link && (() => openLink(link))}
    >
      <Text $preset="pSmall">{resolveLocalizedText(tip.content, i18n.language, tip.defaultLocale)}</Text>
    </QuickActionCard>
  );
}
