/*
 * Shows the site in a frame of the chosen device's size, on the same kind of movable surface as
 * the canvas, with the bridge inside it so that Recenter works here too. The store's zoom is
 * multiplied by a fit for smaller screens.
 */
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useContainerSize } from "../../../../design-system/buttons/useContainerSize.ts";
import { PanZoomArea } from "../../../../design-system/documents/PanZoomArea.tsx";
import { MiniSiteFrame } from "../../../widgets/preview/MiniSiteFrame.tsx";
import { useMiniprogramStore } from "../state/MiniprogramCustomisationContext.ts";
import { CanvasTransformBridge } from "./CanvasTransformBridge.tsx";
import styles from "./canvas.module.css";
import { FILLED_PART } from "./canvasLayout.ts";

/** The mini-site itself, in the canvas's place. */
export function MiniprogramLivePreview() {
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  const { containerRef, containerSize } = useContainerSize();
  const zoom = useMiniprogramStore((state) => state.zoom);
  // Only the width is fitted, and never enlarged. If the usable width is 360 and the device is
  // 1440 wide, the fit is 0.25, and a zoom of 2 draws it at half size.
  const { width, height } = useMiniprogramStore((state) => state.getPreviewConfig());
  // Beside the settings, smaller screens have too little room for any device.
  const fit = isLargeScreen ? 1 : Math.min(1, (FILLED_PART * containerSize.width) / width);
  return (
    <div ref={containerRef} className={styles.canvas}>
      <PanZoomArea isFree zoomsByWheel minScale={0.25} maxScale={3}>
        <CanvasTransformBridge />
        <div className={styles.site}>
          <MiniSiteFrame width={width} height={height} zoom={zoom * fit} />
        </div>
      </PanZoomArea>
    </div>
  );
}
