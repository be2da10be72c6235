import type { PDFPageProxy } from "pdfjs-dist";

/** Phones leave larger canvases empty. */
const MOST_PIXELS = 16_777_216;

/** A canvas of the page, as sharp as the screen. It is taken back with `cancel`. */
export function drawPdfPage(page: PDFPageProxy, scale: number) {
  const { width, height } = page.getViewport({ scale });
  const sharpness = Math.min(devicePixelRatio, Math.sqrt(MOST_PIXELS / (width * height)));
  const canvas = document.createElement("canvas");
  canvas.width = Math.floor(width * sharpness);
  canvas.height = Math.floor(height * sharpness);
  const drawing = page.render({ canvas, viewport: page.getViewport({ scale: scale * sharpness }) });
  return { canvas, isDrawn: drawing.promise, cancel: () => drawing.cancel() };
}
