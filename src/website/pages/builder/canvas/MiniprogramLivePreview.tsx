import { PanZoomArea } from "../../../../design-system/documents/PanZoomArea.tsx";
import { MiniSiteFrame } from "../../../widgets/preview/MiniSiteFrame.tsx";
import { useMiniprogramStore } from "../state/MiniprogramCustomisationContext.ts";
import { CanvasTransformBridge } from "./CanvasTransformBridge.tsx";
import styles from "./canvas.module.css";

/** The mini-site itself, in the canvas's place. */
export function MiniprogramLivePreview() {
  const zoom = useMiniprogramStore((state) => state.zoom);
  const { width, height } = useMiniprogramStore((state) => state.getPreviewConfig());
  return (
    <PanZoomArea isFree zoomsByWheel minScale={0.25} maxScale={3}>
      <CanvasTransformBridge />
      <div className={styles.site}>
        <MiniSiteFrame width={width} height={height} zoom={zoom} />
      </div>
    </PanZoomArea>
  );
}
