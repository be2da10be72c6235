import { AppContextProvider } from "../../core/session/AppContextProvider.tsx";
import { BusinessTimeZoneProvider } from "../../core/session/BusinessTimeZoneProvider.tsx";
import { PushMessages } from "../notifications/push/PushMessages.tsx";
import { ModulePreloader } from "../pages/ModulePreloader.tsx";
import { WaitingVersion } from "../updates/WaitingVersion.tsx";
import { ResponsiveAppLayout } from "./ResponsiveAppLayout.tsx";

/** What every signed-in page stands in. */
export function AppShell() {
  return (
    <AppContextProvider>
      <BusinessTimeZoneProvider>
        <ModulePreloader />
        <PushMessages />
        <WaitingVersion />
        <ResponsiveAppLayout />
      </BusinessTimeZoneProvider>
    </AppContextProvider>
  );
}
