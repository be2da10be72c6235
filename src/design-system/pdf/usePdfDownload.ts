import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { shareOrDownloadFile } from "../../core/device/shareOrDownloadFile.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import type { PdfDocument } from "./renderPdf.ts";

interface PdfDownload {
  /**
   * Called on the press. It fetches the document's code with `import()`, which keeps the renderer out of the page.
   * A long document comes as the finished file, made by a worker.
   */
  document: () => Promise<PdfDocument | Blob>;
  fileName: string;
  /** Of the phone's share sheet. */
  dialogTitle?: string | undefined;
}

/** `download` makes the file and hands it over. It never rejects: a failure is told in a toast. */
export function usePdfDownload({ document, fileName, dialogTitle }: PdfDownload) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const [isLoading, setLoading] = useState(false);
  const [error, setError] = useState<unknown>();
  const isBusy = useRef(false);

  async function download(): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    setError(undefined);
    try {
      const content = await document();
      const blob =
        content instanceof Blob ? content : await (await import("./renderPdf.ts")).renderPdf(content);
      await shareOrDownloadFile({ blob, fileName, dialogTitle });
    } catch (failure) {
      logger.error("PDF download failed", failure, { tags: { source: "usePdfDownload", fileName } });
      setError(failure);
      addToast({
        toastId: "pdf-failed",
        color: "danger",
        title: t("PdfNotMade"),
        children: t("CheckConnectionAndRetry"),
      });
    } finally {
      isBusy.current = false;
      setLoading(false);
    }
  }

  return { download, isLoading, error };
}
