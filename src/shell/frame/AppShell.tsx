import { AppContextProvider } from "../../core/session/AppContextProvider.tsx";
import { BusinessTimeZoneProvider } from "../../core/session/BusinessTimeZoneProvider.tsx";
import { readLocalItem } from "../../core/storage/localItems.ts";
import { STARTED_IMPORTS_KEY } from "../../core/storage/STARTED_IMPORTS_KEY.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { PushMessages } from "../notifications/push/PushMessages.tsx";
import { ModulePreloader } from "../pages/ModulePreloader.tsx";
import { WaitingVersion } from "../updates/WaitingVersion.tsx";
import { ResponsiveAppLayout } from "./ResponsiveAppLayout.tsx";

const LeftImports = loadOnDemand(
  async () => (await import("../../tools/widgets/imports/LeftImports.tsx")).LeftImports,
  { Failure: () => null },
);

/** What every signed-in page stands in. */
export function AppShell() {
  return (
    <AppContextProvider>
      <BusinessTimeZoneProvider>
        <ModulePreloader />
        <PushMessages />
        <WaitingVersion />
        {readLocalItem(STARTED_IMPORTS_KEY) !== null && <LeftImports />}
        <ResponsiveAppLayout />
      </BusinessTimeZoneProvider>
    </AppContextProvider>
  );
}
