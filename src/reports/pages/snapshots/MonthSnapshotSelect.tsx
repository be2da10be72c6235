/*
 * Draws a select of snapshots labelled by year and month. The parent owns the choice: the chosen
 * id comes in as a prop and a newly picked one goes back through onChange.
 */
import { useTranslation } from "react-i18next";
import type { Snapshot } from "../../../../contracts/records/Snapshot.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import { snapshotTimeToDate } from "../../records/snapshots/snapshotTime.ts";

interface MonthSnapshotSelectProps {
  snapshots: readonly Snapshot[];
  /**
   * Null while nothing is chosen.
   */
  snapshotId: string | null;
  onChange: (snapshotId: string) => void;
  /** Says of each when it was made: there may be several of one month. */
  hasTimes?: boolean;
}

/** Snapshots go by their months; one without a time cannot be chosen. */
export function MonthSnapshotSelect(props: MonthSnapshotSelectProps) {
  const { snapshots, snapshotId, onChange, hasTimes = false } = props;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Each snapshot gives one item or none, and the order of the list is kept. Of three snapshots
  // with one undated, two items remain.
  const items = snapshots.flatMap((snapshot) => {
    const date = snapshotTimeToDate(snapshot);
    if (!date) return [];
    const time = formatTime({ date, format: DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME });
    // Items are told apart by id, as two snapshots of one month get the same label. For the person
    // only the description tells them apart, so a list with such pairs needs hasTimes.
    return {
      value: snapshot.snapshotId,
      label: formatTime({ date, format: DATE_FORMAT.JUST_YEAR_MONTH }),
      ...(hasTimes && { description: `${t("GeneratedOn")} ${time}` }),
    };
  });
  return (
    <Select
      variant={isSmallScreen ? "small" : "default"}
      label={t("Snapshot")}
      placeholder={t("ChooseData")}
      items={items}
      selectedKey={snapshotId}
      onSelectionChange={onChange}
      hasDescription={hasTimes}
      popoverWidth={hasTimes ? 340 : undefined}
    />
  );
}
