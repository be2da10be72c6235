import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { QuickActionCard } from "../../../design-system/display/cards/QuickActionCard.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBroadcasts } from "../../../shell/notifications/announcements/useBroadcasts.ts";
import { type LinkTarget, readLink } from "../../../shell/notifications/readLink.ts";
import { chooseDailyTip, keepTips } from "../../records/dailyTips.ts";
import { WidgetSkeleton } from "../Answered.tsx";

export function DailyTip() {
  const { t, i18n } = useTranslation();
  const navigate = useNavigate();
  const { tip, isLoading } = useDailyTip();
  if (!tip) return isLoading ? <WidgetSkeleton /> : null;
  const link = readLink(tip.ctaUrl);
  const open = ({ address, isInside }: LinkTarget) =>
    isInside ? navigate(address) : window.open(address, "_blank", "noopener,noreferrer");
  return (
    <QuickActionCard
      iconName="tips"
      title={resolveLocalizedText(tip.title, i18n.language, tip.defaultLocale) || t("DailyTip")}
      onAction={link && (() => void open(link))}
    >
      <Text $preset="pSmall">{resolveLocalizedText(tip.content, i18n.language, tip.defaultLocale)}</Text>
    </QuickActionCard>
  );
}

function useDailyTip() {
  const { data, isLoading } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const tips = data?.tips;
  useEffect(() => keepTips(tips, nowInSeconds()), [tips]);
  return { tip: chooseDailyTip(tips, nowInSeconds()), isLoading };
}
