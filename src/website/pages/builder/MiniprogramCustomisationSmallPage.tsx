import { useEffect } from "react";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { BuilderFormFrame } from "./controls/BuilderFormFrame.tsx";
import { BuilderStage } from "./controls/BuilderStage.tsx";
import { TopControlPanel } from "./controls/TopControlPanel.tsx";
import { MiniprogramModalHost } from "./panels/MiniprogramModalHost.tsx";
import { WidgetSettingsPanel } from "./panels/WidgetSettingsPanel.tsx";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "./state/MiniprogramCustomisationContext.ts";

/** The builder of phones, with its settings in a drawer. */
export function MiniprogramCustomisationSmallPage() {
  const { store } = useMiniprogramCustomisationContext();
  const { onDrawerOpenChanged } = store.getState();
  const panelId = useMiniprogramStore((state) => state.panelId);
  const isDrawerOpen = useMiniprogramStore((state) => state.isDrawerOpen);

  useEffect(() => {
    // A visit begins with the drawer closed: a press on the section that the address names has to open its panel.
    if (!store.getState().isDrawerOpen) onDrawerOpenChanged(false);
  }, [store, onDrawerOpenChanged]);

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
