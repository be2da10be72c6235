// The reader of PDF files, in its build for browsers that are some years old. It is large: load this file when a
// document is shown.
import {
  GlobalWorkerOptions,
  getDocument,
  type PDFDocumentLoadingTask,
} from "pdfjs-dist/legacy/build/pdf.mjs";
import workerAddress from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?worker&url";

GlobalWorkerOptions.workerSrc = workerAddress;

/** By its own way, the reader would look for these files in a folder. */
class ReaderFiles {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const { loadReaderFile } = await import("./readerFiles.ts");
    return loadReaderFile(filename);
  }
}

/** Whoever opens a document destroys it. */
export const openPdf = (address: string): PDFDocumentLoadingTask =>
  getDocument({ url: address, BinaryDataFactory: ReaderFiles });
