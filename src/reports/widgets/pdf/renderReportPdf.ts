/*
 * Makes the PDF of a report in a worker started for that one call, and ends the worker whether a
 * file or a failure comes back. The report is copied to the worker, so it has to be plain data
 * without functions.
 */
import type { RecordsPdf } from "../../records/RecordsPdf.ts";
import type { ReportPdf } from "../../records/ReportPdf.ts";

/** Rejects when the file cannot be made. */
export async function renderReportPdf(report: ReportPdf | RecordsPdf): Promise<Blob> {
  const worker = new Worker(new URL("./reportPdf.worker.ts", import.meta.url), { type: "module" });
  try {
    return await new Promise<Blob>((resolve, reject) => {
      worker.onmessage = ({ data }: MessageEvent<{ file?: Blob; message?: string }>) =>
        data.file ? resolve(data.file) : reject(new Error(data.message));
      // Covers what the worker cannot report by itself, such as a script that does not load; the
      // message may be empty then.
      worker.onerror = ({ message }) => reject(new Error(message || "The PDF worker did not start"));
      worker.postMessage(report);
    });
  } finally {
    worker.terminate();
  }
}
