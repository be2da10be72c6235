/*
 * Stacks the notices that stand above a report's figures, all drawn from the same reading. Each
 * decides for itself whether to show, so a day that is over and a running job can appear together.
 * The one exception is the notice on monthly figures, which gives way to an error.
 */
import { useTranslation } from "react-i18next";
import { isForbidden, isNotFound } from "../../../core/services/takeAnswer.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import type { ReportReading } from "../../records/ReportReading.ts";

interface ReportBannersProps {
  reading: ReportReading;
  /**
   * A text key. A report that gives none gets the default, "ReportNotRead".
   */
  advice?: string | undefined;
}

/** What the person should know before she trusts the figures below. */
export function ReportBanners({ reading, advice = "ReportNotRead" }: ReportBannersProps) {
  const { t } = useTranslation();
  // A message that comes with meta is shown as it is, without translation; a missing or empty one
  // gives way to the translated text.
  const { error, meta } = reading;
  return (
    <>
      {error && <FiguresFailure error={error} advice={advice} onRetry={reading.refetch} />}
      {reading.isOver && <DayIsOverBanner reading={reading} />}
      {meta?.granularity === "monthly" && !error && (
        <Toast
          variant="banner"
          toastId="large-range-warning"
          color="warning"
          iconName="error"
          title={t("LargeRangeWarningTitle")}
          hideClose
        >
          {meta.message || t("LargeRangeWarning")}
        </Toast>
      )}
      <JobBanner reading={reading} />
    </>
  );
}

interface FiguresFailureProps {
  error: Error;
  advice: string;
  onRetry: () => unknown;
}

function FiguresFailure({ error, advice, onRetry }: FiguresFailureProps) {
  const { t } = useTranslation();
  // Another try would end in the same way.
  const final = isForbidden(error) ? "ReportNotAllowed" : isNotFound(error) ? "ReportFiguresGone" : undefined;
  // The value of final is both a flag and a text key. A forbidden error gives the title
  // "ReportNotAllowed", the text "ReportNotAllowedDesc" and no button. An error that is neither
  // forbidden nor not found leaves it undefined, which brings the general title, the report's
  // advice and Retry.
  return (
    <div role="alert">
      <Toast
        variant="banner"
        toastId="report-error"
        color="danger"
        iconName="error"
        title={t(final ?? "ReportGenerationFailed")}
        hideClose
        moreActions={
          !final && (
            <Button $size="small" onPress={() => void onRetry()}>
              {t("Retry")}
            </Button>
          )
        }
      >
        {final ? t(`${final}Desc`) : t(advice)}
      </Toast>
    </div>
  );
}

function DayIsOverBanner({ reading: { hasAnswer, readAt } }: { reading: ReportReading }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // The time is used only in the text for a reading that has an answer; without one, the other
  // text mentions no time.
  const time = formatTime({ timestamp: readAt ?? null, format: DATE_FORMAT.FRIENDLY_TIME });
  return (
    <div role="status">
      <Toast
        variant="banner"
        toastId="day-is-over"
        color="information"
        iconName="info"
        title={t("DayIsOver")}
        hideClose
      >
        {hasAnswer ? t("DayIsOverDesc", { time }) : t("DayIsOverUnread")}
      </Toast>
    </div>
  );
}

function JobBanner({ reading: { asyncStatus, asyncProgress } }: { reading: ReportReading }) {
  const { t } = useTranslation();
  // Without a job there is no status, and a job that has ended either way is no longer in
  // progress.
  if (!asyncStatus || asyncStatus === "completed" || asyncStatus === "failed") return null;
  // A progress of 0 counts as known, since only undefined is ruled out. A progress of 41.6 is
  // shown as 42, but not while the job is still being submitted.
  const isCounted = asyncStatus !== "submitting" && asyncProgress !== undefined;
  return (
    <div role="status">
      <Toast
        variant="banner"
        toastId="async-processing"
        color="brand"
        iconName="time"
        title={t("GeneratingReport")}
        hideClose
      >
        {asyncStatus === "submitting"
          ? t("SubmittingReportJob")
          : isCounted
            ? t("LargeReportProcessingWithProgress", { progress: Math.round(asyncProgress) })
            : t("LargeReportProcessing")}
      </Toast>
    </div>
  );
}
