import { lazy } from "react";

/** The frame and all that only signed-in people need. The sign-in page must not wait for it. */
export const LazyAppShell = lazy(async () => ({ default: (await import("./AppShell.tsx")).AppShell }));
