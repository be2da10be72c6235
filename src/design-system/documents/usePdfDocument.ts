/*
 * Loads a PDF by its address inside an effect and gives back either the document or a failure. The
 * cleanup both silences a late result and destroys the task.
 */
import type { PDFDocumentLoadingTask, PDFDocumentProxy } from "pdfjs-dist";
import { useEffect, useState } from "react";

interface OpenedPdf {
  address: string;
  /** Undefined for one that could not be read. */
  pdf?: PDFDocumentProxy;
}

/** The document at an address, until another one is wanted. */
export function usePdfDocument(address: string) {
  const [opened, setOpened] = useState<OpenedPdf>();

  useEffect(() => {
    let isWanted = true;
    let task: PDFDocumentLoadingTask | undefined;
    async function open(): Promise<OpenedPdf> {
      const { openPdf } = await import("./openPdf.ts");
      // The cleanup has already run, so nobody would destroy a task that began now.
      if (!isWanted) return { address };
      task = openPdf(address);
      return { address, pdf: await task.promise };
    }
    const show = (result: OpenedPdf) => isWanted && setOpened(result);
    open().then(show, () => show({ address }));
    return () => {
      isWanted = false;
      void task?.destroy();
    };
  }, [address]);

  // Just after a change, the old result counts as still loading, not as failed.
  const current = opened?.address === address ? opened : undefined;
  return { pdf: current?.pdf, hasFailed: current !== undefined && current.pdf === undefined };
}
