import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import type { ReportReading } from "../../records/ReportReading.ts";

interface ReportBannersProps {
  reading: ReportReading;
  advice?: string | undefined;
}

/** What the person should know before she trusts the figures below. */
export function ReportBanners({ reading, advice = "ReportNotRead" }: ReportBannersProps) {
  const { t } = useTranslation();
  const { error, meta, refetch } = reading;
  return (
    <>
      {error && (
        <div role="alert">
          <Toast
            variant="banner"
            toastId="report-error"
            color="danger"
            iconName="error"
            title={t("ReportGenerationFailed")}
            hideClose
            moreActions={
              <Button $size="small" onPress={() => void refetch()}>
                {t("Retry")}
              </Button>
            }
          >
            {t(advice)}
          </Toast>
        </div>
      )}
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

function JobBanner({ reading: { asyncStatus, asyncProgress } }: { reading: ReportReading }) {
  const { t } = useTranslation();
  if (!asyncStatus || asyncStatus === "completed" || asyncStatus === "failed") return null;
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
