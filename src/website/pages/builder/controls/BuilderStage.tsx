/*
 * Lays out the work surface beside its control column and decides what fills it: the editing
 * canvas or the live preview. The device toolbar stays in place in both modes.
 */
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { Spinner } from "../../../../design-system/loader/Spinner.tsx";
import { MiniprogramCanvas } from "../canvas/MiniprogramCanvas.tsx";
import { useMiniprogramStore } from "../state/MiniprogramCustomisationContext.ts";
import { BuilderRightControlColumn } from "./BuilderRightControlColumn.tsx";
import styles from "./controls.module.css";
import { PreviewDeviceToolbar } from "./PreviewDeviceToolbar.tsx";

/**
 * The import stands inside a function, so loading this module does not fetch the preview. The
 * function picks the named export out of the module.
 */
const LivePreview = loadOnDemand(
  async () => (await import("../canvas/MiniprogramLivePreview.tsx")).MiniprogramLivePreview,
  { fallback: <Spinner size="large" color="brand" />, Failure: PartNotLoaded },
);

/** The canvas or the mini-site itself, with its controls. */
export function BuilderStage() {
  // Switching the mode unmounts one view and mounts the other, so state held inside them is lost.
  const isPreviewMode = useMiniprogramStore((state) => state.isPreviewMode);
  return (
    <div className={styles.stage}>
      <div className={styles.surface}>
        {isPreviewMode ? <LivePreview /> : <MiniprogramCanvas />}
        <PreviewDeviceToolbar />
      </div>
      <BuilderRightControlColumn />
    </div>
  );
}
