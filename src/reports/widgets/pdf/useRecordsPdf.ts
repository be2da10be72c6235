import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { usePdfDownload } from "../../../design-system/pdf/usePdfDownload.ts";
import type { RecordsPdf } from "../../records/RecordsPdf.ts";
import { renderReportPdf } from "./renderReportPdf.ts";

/** They take half a minute, and twice as many would never be done. */
const MOST_ROWS = 10_000;

/** Hands over a list as a PDF, described on the press. It never rejects: a failure is told in a toast. */
export function useRecordsPdf(fileName: string, describe: () => RecordsPdf) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { download, isLoading } = usePdfDownload({
    document: () => renderReportPdf(describe()),
    fileName,
    dialogTitle: fileName,
  });
  async function downloadPdf(): Promise<void> {
    if (describe().rows.length <= MOST_ROWS) return download();
    addToast({
      toastId: "pdf-too-long",
      color: "warning",
      title: t("TooLongForPdf"),
      children: t("TooLongForPdfDesc"),
    });
  }
  return { downloadPdf, isLoading };
}
