/*
 * Turns one broadcast into resolved texts, flags and functions that draw its media, items, button
 * and content. Texts are resolved for the reader's language, with the broadcast's default locale
 * to go by. Links are first read by useReadLink, and those that give a target are opened by one
 * shared openLink, which runs onLeave for pages inside the dashboard. Callers pick the parts they
 * want.
 */
import { useTranslation } from "react-i18next";
import type { Broadcast, BroadcastItem } from "../../../../contracts/records/Broadcast.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { isHtmlEmpty } from "../../../core/values/htmlTexts.ts";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { PlainBulletList } from "../../../design-system/display/PlainBulletList.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useReadLink } from "../useReadLink.ts";
import { AnnouncementText } from "./AnnouncementText.tsx";
import styles from "./announcements.module.css";
import { useOpenLink } from "./useOpenLink.ts";

/**
 * Tested against the end of the address: clip.mp4 is drawn as a video, photo.png as an image.
 */
const FILM = /\.(mp4|webm|mov)$/;

export interface BroadcastCardOptions {
  broadcast: Broadcast;
  /** Takes the place of the button's link. */
  onCtaClick?: (() => void) | undefined;
  /** A link leads to another page of the dashboard. */
  onLeave?: (() => void) | undefined;
}

/** The parts of an announcement, which cards and drawers put together in their own ways. */
export function useBroadcastCard({ broadcast, onCtaClick, onLeave }: BroadcastCardOptions) {
  const { t } = useTranslation();
  const language = useDateLanguage();
  const openLink = useOpenLink(onLeave);
  const readLink = useReadLink();
  // Only the first address is taken. A missing or empty list leaves media undefined, and
  // renderMedia then draws nothing.
  const { items = [], imageUrls: [media] = [], defaultLocale } = broadcast;
  const read = (texts: Broadcast["title"]) => resolveLocalizedText(texts, language, defaultLocale);
  const title = read(broadcast.title);
  const description = read(broadcast.content);
  // The broadcast's own link wins, then that of the first item; links of later items are not
  // tried. If the broadcast has no address and its first item leads to /team/invite, the button
  // goes there.
  const target = readLink(broadcast.ctaUrl) ?? readLink(items[0]?.ctaUrl);
  // With neither a handler nor a target this stays undefined, which hasActions and renderActions
  // take as having no button.
  const act = onCtaClick ?? (target && (() => openLink(target)));

  function renderMedia() {
    if (!media) return null;
    // Browsers let a film start by itself only when it is muted, and playsInline keeps iPhones
    // from opening it in full screen.
    if (FILM.test(media))
      return <video className={styles.media} src={media} autoPlay loop muted playsInline />;
    return <img className={styles.media} src={media} alt={title} />;
  }

  function renderItem({ title: itemTitle, description: itemText, ctaUrl }: BroadcastItem) {
    const link = readLink(ctaUrl);
    const texts = (
      <div className={styles.texts}>
        <Text $preset="h5">{read(itemTitle)}</Text>
        <AnnouncementText markup={read(itemText)} openLink={openLink} />
      </div>
    );
    // An item without a usable link keeps its texts but cannot be pressed.
    if (link === undefined) return texts;
    return (
      <PressArea className={styles.link} aria-label={read(itemTitle)} onPress={() => openLink(link)}>
        {texts}
        <Icon iconName={link.isInside ? "forward" : "external"} size="small" />
      </PressArea>
    );
  }

  const renderItems = (list: BroadcastItem[]) => <PlainBulletList items={list.map(renderItem)} />;

  const renderActions = () =>
    act && (
      <div className={styles.actions}>
        <SolidButton $size="small" $color="brand" $expand onPress={act}>
          {read(broadcast.ctaText) || t("LearnMore")}
        </SolidButton>
      </div>
    );

  // Called without an argument it includes the button; a caller that places the button elsewhere
  // passes includeActions as false.
  const renderContent = ({ includeActions = true } = {}) => (
    <div className={styles.content}>
      <Text $preset="h4" role="heading" aria-level={2}>
        {title}
      </Text>
      {!isHtmlEmpty(description) && <AnnouncementText $largeText markup={description} openLink={openLink} />}
      {items.length > 0 && renderItems(items)}
      {includeActions && renderActions()}
    </div>
  );

  return {
    title,
    description,
    hasMedia: Boolean(media),
    hasItems: items.length > 0,
    hasActions: act !== undefined,
    renderMedia,
    renderItems,
    renderContent,
    renderActions,
  };
}
