import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { loadOnDemand } from "../pages/loadOnDemand.tsx";

/** The frame and all that only signed-in people need. The sign-in page does not wait for it. */
export const LazyAppShell = loadOnDemand(async () => (await import("./AppShell.tsx")).AppShell, {
  fallback: <FullPageLoader />,
});
