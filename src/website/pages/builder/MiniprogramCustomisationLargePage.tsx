/*
 * Sets the top controls above the canvas and the settings panel, and keeps the two in step through
 * the store. The frame's press handlers act on that store, and a new panelId redraws the panel. It
 * has to be rendered inside MiniprogramCustomisationProvider.
 */
import { BuilderFormFrame } from "./controls/BuilderFormFrame.tsx";
import { BuilderStage } from "./controls/BuilderStage.tsx";
import { TopControlPanel } from "./controls/TopControlPanel.tsx";
import styles from "./MiniprogramCustomisationLargePage.module.css";
import { MiniprogramModalHost } from "./panels/MiniprogramModalHost.tsx";
import { WidgetSettingsPanel } from "./panels/WidgetSettingsPanel.tsx";
import { useMiniprogramStore } from "./state/MiniprogramCustomisationContext.ts";

/** The builder with its settings beside the canvas. */
export function MiniprogramCustomisationLargePage() {
  const panelId = useMiniprogramStore((state) => state.panelId);
  return (
    <BuilderFormFrame>
      <TopControlPanel />
      <div className={styles.columns}>
        <BuilderStage />
        <div className={styles.settings}>
          <WidgetSettingsPanel panelId={panelId} />
        </div>
      </div>
      <MiniprogramModalHost />
    </BuilderFormFrame>
  );
}
