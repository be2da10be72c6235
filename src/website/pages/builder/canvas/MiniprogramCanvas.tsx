/*
 * Fits a device frame into the measured container and fills it with the sections of the chosen
 * page. Page, screen, orientation and zoom come from the store; pulling and pinching are left to
 * PanZoomArea, whose scale comes on top of the one worked out here.
 */
import { useContainerSize } from "../../../../design-system/buttons/useContainerSize.ts";
import { PanZoomArea } from "../../../../design-system/documents/PanZoomArea.tsx";
import { Spinner } from "../../../../design-system/loader/Spinner.tsx";
import { findWidget } from "../pageConfig.ts";
import { useMiniprogramStore } from "../state/MiniprogramCustomisationContext.ts";
import { CanvasTransformBridge } from "./CanvasTransformBridge.tsx";
import { CanvasWidgetFrame } from "./CanvasWidgetFrame.tsx";
import styles from "./canvas.module.css";
import { getCanvasFit, getCanvasFrameSize, getCanvasLayout } from "./canvasLayout.ts";

/** A map of the chosen page of the mini-site, on which its sections are pressed to change their settings. */
export function MiniprogramCanvas() {
  // The ref sits on the outer div, which is there during loading too. Otherwise the width would
  // stay 0 and the spinner would never go.
  const { containerRef, containerSize } = useContainerSize();
  const pageType = useMiniprogramStore((state) => state.pageType);
  const screenSize = useMiniprogramStore((state) => state.screenSize);
  const orientation = useMiniprogramStore((state) => state.orientation);
  const zoom = useMiniprogramStore((state) => state.zoom);

  const frame = getCanvasFrameSize(screenSize, orientation);
  // A fit of 0.319 at zoom 2 gives 0.638. CSS scaling leaves the layout size alone, so the wrapper
  // below is given the scaled width and height itself.
  const scale = getCanvasFit(containerSize, frame) * zoom;
  // Each column takes its first id as its key, so empty ones have to go.
  const columns = getCanvasLayout({ pageType, screenSize }).filter((ids) => ids.length > 0);
  return (
    <div ref={containerRef} className={styles.canvas} data-testid="preview-container">
      {containerSize.width === 0 ? (
        <Spinner size="large" color="brand" />
      ) : (
        <PanZoomArea isFree minScale={0.25} maxScale={3}>
          <CanvasTransformBridge />
          <div style={{ width: frame.width * scale, height: frame.height * scale }}>
            <div className={styles.device} style={{ ...frame, scale }} data-testid="device-preview">
              {columns.map((ids) => (
                <div key={ids[0]} className={styles.page}>
                  {ids.map((id) => {
                    const widget = findWidget(id);
                    return widget && <CanvasWidgetFrame key={id} widget={widget} />;
                  })}
                </div>
              ))}
            </div>
          </div>
        </PanZoomArea>
      )}
    </div>
  );
}
