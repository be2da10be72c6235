import { useEffect } from "react";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { BuilderFormFrame } from "./controls/BuilderFormFrame.tsx";
import { BuilderStage } from "./controls/BuilderStage.tsx";
import { TopControlPanel } from "./controls/TopControlPanel.tsx";
import { PANEL_ID } from "./pageConfig.ts";
import { MiniprogramModalHost } from "./panels/MiniprogramModalHost.tsx";
import { WidgetSettingsPanel } from "./panels/WidgetSettingsPanel.tsx";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "./state/MiniprogramCustomisationContext.ts";

/** The builder of phones, with its settings in a drawer. */
export function MiniprogramCustomisationSmallPage() {
  const { onDrawerOpenChanged } = useMiniprogramCustomisationContext().store.getState();
  const panelId = useMiniprogramStore((state) => state.panelId);
  const isDrawerOpen = useMiniprogramStore((state) => state.isDrawerOpen);

  useEffect(() => {
    // A visit begins with the drawer closed. A press on the section that its address names has to open that.
    if (!isDrawerOpen && panelId !== PANEL_ID.HOME) onDrawerOpenChanged(false);
  }, [isDrawerOpen, panelId, onDrawerOpenChanged]);

  return (
    <BuilderFormFrame>
      <TopControlPanel />
      <BuilderStage />
      <Drawer isOpen={isDrawerOpen} setOpen={onDrawerOpenChanged} drawerHeight={1}>
        <WidgetSettingsPanel panelId={panelId} />
      </Drawer>
      <MiniprogramModalHost />
    </BuilderFormFrame>
  );
}
