// Lays reports out on paper beside the page, which would not answer a press meanwhile.
import "./lendWindow.ts";
import { createElement } from "react";
import { renderPdf } from "../../../design-system/pdf/renderPdf.ts";
import type { RecordsPdf } from "../../records/RecordsPdf.ts";
import type { ReportPdf } from "../../records/ReportPdf.ts";
import { RecordsPdfDocument } from "./RecordsPdfDocument.tsx";
import { ReportPdfDocument } from "./ReportPdfDocument.tsx";

// Sends exactly one answer for a report, either a file or a message, which is what renderReportPdf
// waits for.
self.onmessage = async ({ data }: MessageEvent<ReportPdf | RecordsPdf>) => {
  try {
    // Only reports made of sections have this field, so its presence picks the document.
    const document =
      "sections" in data ? createElement(ReportPdfDocument, data) : createElement(RecordsPdfDocument, data);
    self.postMessage({ file: await renderPdf(document as never) });
  } catch (failure) {
    // A rejection in this async handler would not reach the page's onerror, and the caller would
    // wait for ever. So the failure is sent as text, and becomes an Error again over there.
    self.postMessage({ message: String(failure) });
  }
};
