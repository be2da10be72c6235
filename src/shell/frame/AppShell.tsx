/*
 * Puts the signed-in layout and its helpers inside the session providers. PageArea, further down
 * in the layout, reads the app context, so the layout must stay within them.
 */
import { AppContextProvider } from "../../core/session/AppContextProvider.tsx";
import { BusinessTimeZoneProvider } from "../../core/session/BusinessTimeZoneProvider.tsx";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { PushMessages } from "../notifications/push/PushMessages.tsx";
import { ModulePreloader } from "../pages/ModulePreloader.tsx";
import { WaitingVersion } from "../updates/WaitingVersion.tsx";
import { ResponsiveAppLayout } from "./ResponsiveAppLayout.tsx";

// No page waits for it.
const BackgroundWork = loadOnDemand(
  async () => (await import("../monitors/BackgroundWork.tsx")).BackgroundWork,
  {
    // If its code does not arrive, nothing is drawn in its place and the layout beside it stays.
    Failure: () => null,
  },
);

/** What every signed-in page stands in. */
export function AppShell() {
  return (
    <AppContextProvider>
      <BusinessTimeZoneProvider>
        <ModulePreloader />
        <PushMessages />
        <WaitingVersion />
        <BackgroundWork />
        <ResponsiveAppLayout />
      </BusinessTimeZoneProvider>
    </AppContextProvider>
  );
}
