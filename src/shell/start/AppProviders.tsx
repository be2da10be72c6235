/*
 * Puts the screen breakpoints, the global styles and the program source around the app, so that
 * they are there whichever route is drawn.
 */
import { useMemo } from "react";
import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { ProgramSourceContext } from "../../design-system/loader/ProgramSourceContext.ts";
import { TessaroGlobalStyles } from "../../design-system/tokens/TessaroGlobalStyles.ts";
import { useIsOnline } from "../errors/useIsOnline.ts";
import { startServedNext } from "../updates/programFiles.ts";
import { App, type AppProps } from "./App.tsx";

/** What every page has, those that stand outside AppRoot included. */
export function AppProviders(props: AppProps) {
  const isOnline = useIsOnline();
  // Keeps the same object until the connection changes. A new one at each rendering would make
  // every reader of the context draw again.
  const programSource = useMemo(() => ({ isOnline, startServedNext }), [isOnline]);
  return (
    <TessaroScreenBreakpointProvider>
      <TessaroGlobalStyles />
      <ProgramSourceContext value={programSource}>
        <App {...props} />
      </ProgramSourceContext>
    </TessaroScreenBreakpointProvider>
  );
}
