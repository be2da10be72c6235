/*
 * Fills an InboxRow from an announcement, whose title and content are resolved for the date
 * language with its defaultLocale handed along.
 */
import type { Broadcast } from "../../../../contracts/records/Broadcast.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { isHtmlEmpty } from "../../../core/values/htmlTexts.ts";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import { InboxRow } from "../InboxRow.tsx";
import styles from "./announcements.module.css";

export interface AnnouncementItemProps {
  announcement: Broadcast;
}

export function AnnouncementItem({ announcement }: AnnouncementItemProps) {
  const language = useDateLanguage();
  const { title, content, defaultLocale, viewed, startsAt } = announcement;
  // The content is markup, which can have tags and still no text. So isHtmlEmpty decides whether
  // there is a preview, not the length of the string.
  const description = resolveLocalizedText(content, language, defaultLocale);
  return (
    <InboxRow
      isUnread={!viewed}
      title={resolveLocalizedText(title, language, defaultLocale)}
      since={startsAt}
    >
      {!isHtmlEmpty(description) && <TextContext className={styles.preview} markup={description} />}
    </InboxRow>
  );
}
