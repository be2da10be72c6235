/*
 * Turns a reading into a card with one figure, a way to add and a way to the details. The caller's
 * figure runs when there is data; before that a skeleton or a dash stands in. Permissions decide
 * which of the two presses the card receives.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Moment } from "../../../appointments/records/summariseBookings.ts";
import { useCanOpen } from "../../../core/permissions/useCanOpen.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { StatCard } from "../../../design-system/display/cards/StatCard.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import type { Reading } from "../../records/Reading.ts";
import { isAwaited, ReadingTrouble } from "../Answered.tsx";

export interface StatTileProps<Data> {
  reading: Reading<Data>;
  figure: (data: Data, today: Moment) => number | string;
  i18nLabel: string;
  iconName: IconName;
  /** The address behind the small plus. */
  addAt: string;
  /**
   * Called at every render for its path and again on a press, so it must stay free of side
   * effects.
   */
  leadsTo: () => { path: string; state?: unknown };
}

/** One figure, or why there is none. */
export function StatTile<Data>({
  reading,
  figure,
  i18nLabel,
  iconName,
  addAt,
  leadsTo,
}: StatTileProps<Data>) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { timeZone } = useTimeZone();
  const canOpen = useCanOpen();
  const { data, readAt } = reading;
  // A skeleton while the answer is awaited, a dash when none is coming.
  const unknown = isAwaited(reading) ? (
    <Skeleton skeletonWidthPercentage={50} style={{ height: "1lh" }} />
  ) : (
    "-"
  );
  // Asks leadsTo anew, so an address that depends on the time is that of the press.
  function open() {
    const { path, state } = leadsTo();
    void navigate(path, { state });
  }

  // Spreading false adds no prop, so without permission the card gets no handler at all. Data of 0
  // is still shown, because the test is for undefined.
  return (
    <StatCard
      value={data === undefined ? unknown : figure(data, { timestamp: readAt, timeZone })}
      label={t(i18nLabel)}
      sublabel={<ReadingTrouble reading={reading} />}
      iconName={iconName}
      isSpacious
      quickActionIconName="add"
      {...(canOpen(addAt, "add") && { onQuickAction: () => void navigate(addAt) })}
      {...(canOpen(leadsTo().path) && { onCardPress: open })}
    />
  );
}
