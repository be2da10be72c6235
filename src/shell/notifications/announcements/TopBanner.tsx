/*
 * Draws at most one banner: the business's notice when it has text, otherwise the first active
 * broadcast placed at the top, otherwise nothing. The notice cannot be closed. A broadcast is
 * closed through useDismissBroadcast, which marks it in the query cache that useBroadcasts reads,
 * and so the next one comes up.
 */
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { isHtmlEmpty } from "../../../core/values/htmlTexts.ts";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { PageBanner } from "../../../design-system/toasts/PageBanner.tsx";
import { useReadLink } from "../useReadLink.ts";
import { useTellFailure } from "../useTellFailure.ts";
import { AnnouncementText } from "./AnnouncementText.tsx";
import { useBroadcasts } from "./useBroadcasts.ts";
import { useDismissBroadcast } from "./useDismissBroadcast.ts";
import { useOpenLink } from "./useOpenLink.ts";

/** What the maker has to say on every page. A notice to this very business goes before announcements to all. */
export function TopBanner() {
  // Hooks stand before the first return, since React needs the same ones in the same order on
  // every render.
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { businessId: merchantId, customMessage = "" } = useAppContext().business ?? {};
  const { activeBroadcasts } = useBroadcasts({ merchantId });
  const { mutate: dismiss } = useDismissBroadcast({ merchantId });
  const tellFailure = useTellFailure();
  const openLink = useOpenLink();
  const readLink = useReadLink();
  // A notice that holds only an empty paragraph counts as none, and the broadcasts get their turn.
  if (!isHtmlEmpty(customMessage)) {
    return (
      <PageBanner color="warning" size="large" dismissable={false}>
        <AnnouncementText markup={customMessage} openLink={openLink} />
      </PageBanner>
    );
  }

  const broadcast = activeBroadcasts.find(({ placement }) => placement === "banner_top");
  if (!broadcast) return null;
  // A broadcast that does not say whether it can be closed stays open.
  const { broadcastId, title, content, ctaText, ctaUrl, defaultLocale, dismissable = false } = broadcast;
  const read = (texts: typeof title) => resolveLocalizedText(texts, language, defaultLocale);
  // Without a target, as for a missing address or a page closed to this member, there is no
  // button.
  const target = readLink(ctaUrl);
  return (
    <PageBanner
      color="brand"
      size="large"
      title={read(title)}
      dismissable={dismissable}
      onDismiss={() => dismiss(broadcastId, { onError: tellFailure })}
      actions={
        target && (
          <SolidButton $size="small" $color="brand" onPress={() => openLink(target)}>
            {read(ctaText) || t("LearnMore")}
          </SolidButton>
        )
      }
    >
      {!isHtmlEmpty(read(content)) && <AnnouncementText markup={read(content)} openLink={openLink} />}
    </PageBanner>
  );
}
