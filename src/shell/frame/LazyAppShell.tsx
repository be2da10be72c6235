import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { PageNotLoaded } from "../errors/PageNotLoaded.ts";

/** The frame and all that only signed-in people need. The sign-in page does not wait for it. */
export const LazyAppShell = loadOnDemand(async () => (await import("./AppShell.tsx")).AppShell, {
  fallback: <FullPageLoader />,
  Failure: PageNotLoaded,
});
