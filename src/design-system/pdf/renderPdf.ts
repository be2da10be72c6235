// The maker of PDF files. It is large: load this file, and the documents, when somebody asks for a PDF.
import { type DocumentProps, pdf } from "@react-pdf/renderer";
import type { ReactElement } from "react";
import { drawWithFonts } from "./pdfFonts.ts";

export type PdfDocument = ReactElement<DocumentProps>;

let lastFile: Promise<unknown> = Promise.resolve();

/** Rejects when a font cannot be fetched. The renderer shares its state, so documents take turns. */
export function renderPdf(document: PdfDocument): Promise<Blob> {
  const render = async () => (await drawWithFonts(() => pdf(document))).toBlob();
  const file = lastFile.then(render);
  lastFile = file.then(
    () => {},
    () => {},
  );
  return file;
}
