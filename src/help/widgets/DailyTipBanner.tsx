/*
 * Shows a signed-in person the tip from useDailyTip, with an action if the tip has a link. Closing
 * it stores the number of the current UTC day, and the banner stays away as long as that number
 * equals today's. Texts come in the interface language through resolveLocalizedText, with
 * translated defaults for an empty title or action label.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { resolveLocalizedText } from "../../core/values/resolveLocalizedText.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { LinkButton } from "../../design-system/buttons/LinkButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useDailyTip } from "../../home/records/useDailyTip.ts";
import { useOpenLink } from "../../shell/notifications/announcements/useOpenLink.ts";
import styles from "./DailyTipBanner.module.css";

const DISMISSED_KEY = "orvella-tip-help-dismissed-day";
const DAY = 86_400;

/** The tip of the day, until somebody closes it or the day ends, at midnight UTC. */
export function DailyTipBanner() {
  const { t, i18n } = useTranslation();
  const { isAuthenticated } = useAuth();
  const { tip, link } = useDailyTip();
  const openLink = useOpenLink();
  // Number("") and Number(null) are both 0, a valid day, so a missing entry is turned into NaN,
  // which never equals `today`.
  const [dismissedDay, setDismissedDay] = useState(() => Number(readLocalItem(DISMISSED_KEY) || Number.NaN));
  // Whole days since the epoch: 86,399 seconds give 0 and 86,400 give 1. It is worked out on each
  // render, so a banner left open notices midnight only when it renders again.
  const today = Math.floor(nowInSeconds() / DAY);
  if (!isAuthenticated || !tip || dismissedDay === today) return null;

  function dismiss() {
    // The stored day serves later mounts, the state hides this one at once.
    saveLocalItem(DISMISSED_KEY, String(today));
    setDismissedDay(today);
  }

  const read = (texts: typeof tip.title) => resolveLocalizedText(texts, i18n.language, tip.defaultLocale);
  const body = read(tip.content);
  return (
    <div role="status" aria-label={t("DailyTip")} className={styles.banner}>
      <Icon iconName="tips" />
      <div className={styles.texts}>
        <Text className={styles.title}>{read(tip.title) || t("DailyTip")}</Text>
        {body && <Text $preset="pSmall">{body}</Text>}
        {link && (
          <LinkButton $size="small" $removePaddings onPress={() => openLink(link)}>
            {read(tip.ctaLabel) || t("LearnMore")}
          </LinkButton>
        )}
      </div>
      <IconButton iconName="close" extraTouchPadding aria-label={t("Dismiss")} onPress={dismiss} />
    </div>
  );
}
