/*
 * Lays out one message for both tabs of the inbox: the unread mark, an optional icon, the title
 * with its age, and the body as children.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { formatDistanceFromNow } from "../../core/time/timeTexts.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { DotIndicator } from "../../design-system/display/DotIndicator.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./inbox.module.css";

export interface InboxRowProps {
  isUnread: boolean;
  /**
   * Announcements pass none, and nothing is drawn in its place.
   */
  icon?: ReactNode;
  title: string;
  /** Unix seconds. */
  since: number | undefined;
  /** What it says. */
  children: ReactNode;
}

/** One message among many. */
export function InboxRow({ isUnread, icon, title, since, children }: InboxRowProps) {
  const { t } = useTranslation();
  // The age is worded in the date language. If no text comes back, the row shows "-" instead of
  // the translated "TimeAgo" phrase around an empty value.
  const time = formatDistanceFromNow({ timestamp: since, locale: useDateLanguage() });
  return (
    <div className={styles.row}>
      <span className={styles.mark}>{isUnread && <DotIndicator />}</span>
      {icon}
      <div className={styles.message}>
        <div className={styles.head}>
          <Text className={styles.title}>{title}</Text>
          <Text $preset="subtitle" className={styles.time}>
            {time ? t("TimeAgo", { time }) : "-"}
          </Text>
        </div>
        {children}
      </div>
    </div>
  );
}
