// Lays reports out on paper beside the page, which would not answer a press meanwhile.
import { createElement } from "react";
import { renderPdf } from "../../../design-system/pdf/renderPdf.ts";
import type { ReportPdf } from "../../records/ReportPdf.ts";
import { ReportPdfDocument } from "./ReportPdfDocument.tsx";

self.onmessage = async ({ data }: MessageEvent<ReportPdf>) => {
  try {
    self.postMessage({ file: await renderPdf(createElement(ReportPdfDocument, data) as never) });
  } catch (failure) {
    self.postMessage({ message: String(failure) });
  }
};
