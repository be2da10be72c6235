/*
 * Turns the phase of an upload into what the user sees: a banner for the running, failed and
 * finished phases, and a review with two choices in between. It holds no state of its own;
 * `confirm` and `reset` come from the parent and are called from the review.
 */
import { useTranslation } from "react-i18next";
import type { MigrationUploadState } from "../../records/imports/createMigrationUpload.ts";
import { describeImportResult } from "../../widgets/imports/describeImportResult.tsx";
import { ImportBanner } from "./ImportBanner.tsx";
import { ImportReview } from "./ImportReview.tsx";

interface ImportProgressProps extends MigrationUploadState {
  dataType: string;
  confirm(): Promise<void>;
  reset(): void;
}

/** Where the file is on its way. */
export function ImportProgress(props: ImportProgressProps) {
  const { phase, validationResult, jobStatus, error, dataType, confirm, reset } = props;
  const { t } = useTranslation();
  // A job may list several steps, and only the one for this data type counts. Until it exists and
  // reads "processing", the banner says the import is waiting.
  const step = jobStatus?.steps?.find((candidate) => candidate.dataType === dataType);
  switch (phase) {
    case "failed":
      // An empty error text also falls back to the general failure message.
      return (
        <ImportBanner color="danger" title={t("Error")}>
          {error || t("MigrationFailed")}
        </ImportBanner>
      );
    case "uploading":
      return <ImportBanner title={t("Uploading")}>{t("UploadingFileToServer")}</ImportBanner>;
    case "validating":
      return <ImportBanner title={t("Validating")}>{t("ValidatingYourData")}</ImportBanner>;
    case "review":
      return (
        validationResult && (
          <ImportReview result={validationResult} onConfirm={() => void confirm()} onCancel={reset} />
        )
      );
    case "processing":
      return (
        <ImportBanner title={t("Processing")}>
          {step?.status === "processing" ? t("ProcessingYourData") : t("WaitingForProcessing")}
        </ImportBanner>
      );
    case "completed":
      return jobStatus && <ImportBanner {...describeImportResult(t, jobStatus, dataType)} />;
    // Covers the phases without a display, among them "idle", when the panel shows its upload
    // button instead.
    default:
      return null;
  }
}
