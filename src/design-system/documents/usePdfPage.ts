import type { PDFDocumentProxy, PDFPageProxy } from "pdfjs-dist";
import { useEffect, useRef, useState } from "react";

interface WantedPage {
  pdf: PDFDocumentProxy | undefined;
  pageNumber: number;
  scale: number;
}

type Outcome = Omit<WantedPage, "scale"> & { hasFailed: boolean };

/** A4 at scale 1, for a page that is not known yet. */
const A4 = { width: 595, height: 842 };

/** Draws a page into the element of `sheetRef`. At another scale it stretches what is there until it is done. */
export function usePdfPage({ pdf, pageNumber, scale }: WantedPage) {
  const sheetRef = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState(A4);
  const [outcome, setOutcome] = useState<Outcome>();

  useEffect(() => {
    if (!pdf) return;
    let isWanted = true;
    let cancel = () => {};
    const finish = (hasFailed: boolean) => isWanted && setOutcome({ pdf, pageNumber, hasFailed });

    async function draw(document: PDFDocumentProxy) {
      const page = await document.getPage(pageNumber);
      if (!isWanted) return;
      const { width, height } = page.getViewport({ scale: 1 });
      setSize({ width, height });
      const drawing = drawPdfPage(page, scale);
      cancel = drawing.cancel;
      await drawing.isDrawn;
      if (isWanted) sheetRef.current?.replaceChildren(drawing.canvas);
      finish(false);
    }
    draw(pdf).catch(() => finish(true));
    return () => {
      isWanted = false;
      cancel();
    };
  }, [pdf, pageNumber, scale]);

  const current = outcome?.pdf === pdf && outcome?.pageNumber === pageNumber ? outcome : undefined;
  return {
    sheetRef,
    width: size.width * scale,
    height: size.height * scale,
    isDrawn: current?.hasFailed === false,
    hasFailed: current?.hasFailed === true,
  };
}

/** Phones leave larger canvases empty. */
const MOST_PIXELS = 16_777_216;

/** A canvas of the page, as sharp as the screen. It is taken back with `cancel`. */
function drawPdfPage(page: PDFPageProxy, scale: number) {
  const { width, height } = page.getViewport({ scale });
  const sharpness = Math.min(devicePixelRatio, Math.sqrt(MOST_PIXELS / (width * height)));
  const canvas = document.createElement("canvas");
  canvas.width = Math.floor(width * sharpness);
  canvas.height = Math.floor(height * sharpness);
  const drawing = page.render({ canvas, viewport: page.getViewport({ scale: scale * sharpness }) });
  return { canvas, isDrawn: drawing.promise, cancel: () => drawing.cancel() };
}
