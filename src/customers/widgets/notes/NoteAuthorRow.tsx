/*
 * Draws the head of a note: avatar, name and time of the last change, with room for buttons at the
 * end. The note carries just the id of its author, so the name comes from the member list.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../contracts/records/Customer.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./CustomerNoteCard.module.css";

interface NoteAuthorRowProps {
  note: CustomerNote;
  /** What can be done with the note. */
  children?: ReactNode;
}

/** Who wrote a note last, and when. */
export function NoteAuthorRow({ note: { updatedBy, updatedAt }, children }: NoteAuthorRowProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { getMemberById, isLoading } = useMembers();
  // The avatar gets undefined where nobody is found.
  const author = getMemberById(updatedBy) ?? undefined;
  // While members load, a skeleton takes the place of the name, and afterwards an id that is not
  // in the list reads as some member. The time needs no members and shows at once. A false child,
  // as from a condition that does not hold, leaves out the box for buttons too.
  return (
    <div className={styles.head}>
      <UserAvatar user={author} size="small" />
      <div className={styles.author}>
        {isLoading ? (
          <Skeleton size="medium" skeletonWidthPercentage={30} />
        ) : (
          <Text $preset="h5">{author ? getMemberName(author) : t("SomeMember")}</Text>
        )}
        <Text $preset="pSmall" $colorTheme="subtle">
          {formatTime({ timestamp: updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 })}
        </Text>
      </div>
      {children && <div className={styles.actions}>{children}</div>}
    </div>
  );
}
