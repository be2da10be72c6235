// For tests: settings panels of the mini-site's builder, with its dialogs and the builder's Save and Cancel.

import { ROUTES } from "../core/addresses/ROUTES.ts";
import { BuilderFormFrame } from "../website/pages/builder/controls/BuilderFormFrame.tsx";
import type { PANEL_ID } from "../website/pages/builder/pageConfig.ts";
import { MiniprogramModalHost } from "../website/pages/builder/panels/MiniprogramModalHost.tsx";
import { WidgetSettingsPanel } from "../website/pages/builder/panels/WidgetSettingsPanel.tsx";
import { MiniprogramCustomisationProvider } from "../website/pages/builder/state/MiniprogramCustomisationProvider.tsx";
import { openSettings } from "./openSettings.tsx";

const HREF = ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION;

/** Somebody has to be signed in. */
export const openBuilderPanel = (...panelIds: PANEL_ID[]) =>
  openSettings(HREF, {
    [HREF]: () => (
      <MiniprogramCustomisationProvider>
        <BuilderFormFrame>
          {panelIds.map((panelId) => (
            <WidgetSettingsPanel key={panelId} panelId={panelId} />
          ))}
          <MiniprogramModalHost />
        </BuilderFormFrame>
      </MiniprogramCustomisationProvider>
    ),
  });
