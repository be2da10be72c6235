/*
 * Displays the outcome of a slot check: the verdict, the reasons for it, recommendations and the
 * raw debug data. A reason that names blocking bookings links each of them to the calendar, opened
 * outside the dialog. Parts for which the service sent nothing are left out together with their
 * headings.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { SlotAvailabilityCheckResult } from "../../../../contracts/services/BookingsService.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { withQuery } from "../../../core/addresses/withQuery.ts";
import { withKeys } from "../../../core/values/withKeys.ts";
import { ExpandableSection } from "../../../design-system/frames/ExpandableSection.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./slotCheck.module.css";

export interface SlotCheckResultProps {
  result: SlotAvailabilityCheckResult;
}

export function SlotCheckResult({ result }: SlotCheckResultProps) {
  // The defaults let missing lists be treated as empty ones. `debugInfo` has no default and is
  // tested against undefined and null further down, so a value such as 0, false or an empty string
  // would still be shown.
  const { available, reasons = [], recommendations = [], debugInfo } = result;
  const { t } = useTranslation();
  // The verdict has the role `status`, so a screen reader can announce it when it appears without
  // the focus moving there.
  return (
    <Stack ref={scrollIntoView}>
      <Text role="status" $preset="h3" className={clsx(styles.verdict, available && styles.available)}>
        {t(available ? "SlotAvailable" : "SlotNotAvailable")}
      </Text>
      {reasons.length > 0 && <Text $preset="subtitle">{t("Reasons")}</Text>}
      {withKeys(reasons, ({ code }) => code).map(([key, { code, message, details }]) => (
        <div key={key} className={styles.reason}>
          <Text $preset="pSmall">
            <strong>{code}</strong>
          </Text>
          <Text $preset="pSmall">{message}</Text>
          {details?.blockerBookingIds?.map((bookingId) => (
            <Link
              key={bookingId}
              external
              size="small"
              href={withQuery(ROUTES.APPOINTMENTS_CALENDAR, { bookingId })}
            >
              {t("ViewBlocker", { bookingId })}
            </Link>
          ))}
        </div>
      ))}
      {recommendations.length > 0 && <Text $preset="subtitle">{t("Recommendations")}</Text>}
      {withKeys(recommendations, String).map(([key, advice]) => (
        <Text key={key} $preset="pSmall">
          {advice}
        </Text>
      ))}
      {debugInfo !== undefined && debugInfo !== null && (
        <ExpandableSection title={t("DebugInfo")}>
          <pre className={styles.debugInfo}>{JSON.stringify(debugInfo, null, 2)}</pre>
        </ExpandableSection>
      )}
    </Stack>
  );
}

/**
 * Used as a ref, so React calls it with the element on mounting and with null on unmounting, which
 * the `?.` absorbs. It is defined outside the component to stay the same function: one created in
 * each render would be called again each time and pull the view back. `nearest` scrolls no further
 * than needed, and not at all if the result is already in view.
 */
const scrollIntoView = (result: HTMLElement | null) => result?.scrollIntoView({ block: "nearest" });
