/*
 * Wraps the nested builder routes in one provider, so that whichever page the outlet shows finds
 * the builder's store above it.
 */
import { Outlet } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { MiniprogramCustomisationProvider } from "./state/MiniprogramCustomisationProvider.tsx";

export const MiniprogramCustomisationLayout = settingsPage(ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION, () => (
  <MiniprogramCustomisationProvider>
    <Outlet />
  </MiniprogramCustomisationProvider>
));
