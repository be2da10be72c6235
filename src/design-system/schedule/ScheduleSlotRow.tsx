/*
 * Edits the start and end of one time span and offers to delete it. Both texts are read into times
 * for the fields, and a change is written back as text into a copy of the slot. A field that is
 * cleared reports nothing, so the stored time stays.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { readTime } from "../../core/time/readTime.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { TimeField } from "../times/TimeField.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./schedule.module.css";
import type { ScheduleSlot } from "./WeeklySchedule.ts";

export type ScheduleSlotRowProps = {
  slot: ScheduleSlot;
  /**
   * Only the edited side is rewritten, with seconds, such as "13:15:00"; the other keeps its
   * stored text.
   */
  onChange: (slot: ScheduleSlot) => void;
  onDelete: () => void;
};

export function ScheduleSlotRow({ slot, onChange, onDelete }: ScheduleSlotRowProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // A text that is no time shows as an empty field and rules out the note about a later day. With
  // two readable times, 22:00 to 02:00 shows the note and 22:00 to 00:00 does not.
  const [start, end] = [readTime(slot.start), readTime(slot.end)];
  // Midnight itself still belongs to the evening.
  const endsLater = start && end && end.compare(start) < 0 && end.hour + end.minute > 0;
  const field = { $size: "medium", fullWidth: true, isMobile: isSmallScreen } as const;
  return (
    <div className={styles.slot}>
      <TimeField
        {...field}
        aria-label={t("StartTime")}
        value={start}
        onChange={(time) => time && onChange({ ...slot, start: time.toString() })}
      />
      <TimeField
        {...field}
        aria-label={t("EndTime")}
        value={end}
        onChange={(time) => time && onChange({ ...slot, end: time.toString() })}
      />
      <IconButton
        iconName="delete"
        $size="small"
        $color="danger"
        buttonName={t("Delete")}
        className={styles.delete}
        onPress={onDelete}
      />
      {endsLater && (
        <Text $preset="subtitle" className={styles.later}>
          {t("EndsOnLaterDay")}
        </Text>
      )}
    </div>
  );
}
