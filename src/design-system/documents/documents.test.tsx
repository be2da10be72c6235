/*
 * Tests the PDF page and both viewers in a real browser, since the checks depend on layout, canvas
 * pixels and input events. Sizes and places are read from the drawn elements and not from props.
 * Where drawing or measuring takes time, the tests wait for a visible sign of it before they
 * compare.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { DocumentViewer } from "./DocumentViewer.tsx";
import { FitToWidthDocumentViewer } from "./FitToWidthDocumentViewer.tsx";
import { PdfPage } from "./PdfPage.tsx";
import { writePdf } from "./writePdf.ts";

test("the pages of a file are drawn one at a time, at any scale", async () => {
  // The second page is left empty, so that ink on the canvas tells which page is drawn.
  const address = writePdf([["Consent"], []]);
  const onLoaded = vi.fn();
  const draw = (page: { pageNumber: number; scale?: number }) => (
    <PdfPage address={address} onLoaded={onLoaded} {...page}>
      <button type="button" style={{ position: "absolute" }}>
        Sign here
      </button>
    </PdfPage>
  );
  const { getByRole, rerender } = await render(draw({ pageNumber: 1 }), { wrapper: GalleryStage });
  // Children of `PdfPage` appear only once the page is drawn, so this also waits for the canvas.
  await expect.element(getByRole("button", { name: "Sign here" })).toBeVisible();
  expect(onLoaded.mock.calls).toEqual([[{ pageCount: 2 }]]);
  // Looked up anew on each call, because every drawing makes another canvas.
  const canvas = () => getByRole("img").element().querySelector("canvas");
  expect(canvas()?.clientWidth).toBe(595);
  expect(hasInk(canvas())).toBe(true);

  await rerender(draw({ pageNumber: 1, scale: 2 }));
  // The canvas has screen pixels, so a pixel ratio of 2 gives 2380, while its width in the layout
  // is 1190.
  await expect.poll(() => canvas()?.width).toBe(Math.floor(595 * 2 * devicePixelRatio));
  expect(canvas()?.clientWidth).toBe(1190);

  await rerender(draw({ pageNumber: 2 }));
  await expect.element(getByRole("img", { name: "Page 2" })).toBeVisible();
  expect(hasInk(canvas())).toBe(false);
  // Neither the new scale nor the turned page opened the file again.
  expect(onLoaded).toHaveBeenCalledOnce();
});

/**
 * Looks for any channel below 100, which white paper does not have. A canvas not yet painted is
 * all zeros and would count as ink, so call this only after the drawing is done.
 */
function hasInk(canvas: HTMLCanvasElement | null | undefined): boolean {
  const pixels = canvas?.getContext("2d")?.getImageData(0, 0, canvas.width, canvas.height).data;
  return pixels?.some((value) => value < 100) ?? false;
}

test("a file that is no PDF says that it cannot be opened", async () => {
  // The address itself can be read, so it is the content that makes opening fail.
  const address = URL.createObjectURL(new Blob(["<html>Not found</html>"]));
  const { getByText } = await render(<PdfPage address={address} />, { wrapper: GalleryStage });
  await expect.element(getByText("This document could not be opened.")).toBeVisible();
});

test("a viewer zooms by its buttons and by the wheel with Ctrl, around what is looked at", async () => {
  // `isMobile={false}` fixes the first scale at 0.6 on any screen. The content is then 600 px plus
  // a margin of 100 on each side, more than the 400 px box holds, so its middle is reached only by
  // scrolling.
  const { getByRole } = await render(
    <div style={{ width: 400, height: 400 }}>
      <DocumentViewer isMobile={false} transformProps={{ maxScale: 1 }}>
        <div style={{ width: 1000, height: 1000 }}>
          <hr
            aria-label="Middle"
            style={{ position: "absolute", left: 500, top: 500, width: 0, margin: 0 }}
          />
        </div>
      </DocumentViewer>
    </div>,
    { wrapper: GalleryStage },
  );
  const middle = () => getByRole("separator").element().getBoundingClientRect();
  const area = getByRole("group", { name: "Document" });
  const { x, y, width, height } = area.element().getBoundingClientRect();
  const isInTheMiddle = () => {
    expect(Math.abs(middle().x - x - width / 2)).toBeLessThan(12);
    expect(Math.abs(middle().y - y - height / 2)).toBeLessThan(12);
  };
  isInTheMiddle();
  // Two presses lead from 0.6 to the maximum of 1, where the button is disabled.
  const zoomIn = getByRole("button", { name: "Zoom in" });
  await zoomIn.click();
  await zoomIn.click();
  await expect.element(zoomIn).toBeDisabled();
  isInTheMiddle();

  // The pointer is at the corner of the area, so that point should stay in place while distances
  // from it shrink.
  const corner = { clientX: x, clientY: y };
  const before = middle();
  area
    .element()
    .dispatchEvent(
      new WheelEvent("wheel", { ctrlKey: true, deltaY: 70, cancelable: true, bubbles: true, ...corner }),
    );
  // The button is enabled again once the smaller scale has been applied; measuring earlier would
  // give the old place.
  await expect.element(zoomIn).toBeEnabled();
  // At half the scale, the mark is half as far from the pointer.
  expect((middle().x - x) / (before.x - x)).toBeCloseTo(0.5, 1);
});

test("a document is made as narrow as its box, but never wider than it is", async () => {
  const draw = (room: number) => (
    <div style={{ width: room, height: 300 }}>
      <FitToWidthDocumentViewer onExpand={onExpand}>
        <div role="img" aria-label="Receipt" style={{ width: 400, height: 1000 }} />
      </FitToWidthDocumentViewer>
    </div>
  );
  const onExpand = vi.fn();
  const { getByRole, rerender } = await render(draw(800), { wrapper: GalleryStage });
  const width = () => getByRole("img", { name: "Receipt" }).element().getBoundingClientRect().width;
  await expect.poll(width).toBe(400);
  await rerender(draw(200));
  // Compared with the scroller's inner width, as the box may take some of the 200 px for itself.
  const scroller = getByRole("group", { name: "Document" }).element();
  await expect.poll(() => width() - scroller.clientWidth).toBeCloseTo(0, 0);
  // The document is 1000 high and 400 wide, hence 2.5. Without the column's own height, the
  // unscaled 1000 px would remain to scroll.
  expect(scroller.scrollHeight).toBeCloseTo(width() * 2.5, -1);
  getByRole("button", { name: "Expand" }).element().focus();
  await userEvent.keyboard("{Enter}");
  expect(onExpand).toHaveBeenCalledOnce();
});
