import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { TessaroGlobalStyles } from "../../design-system/tokens/TessaroGlobalStyles.ts";
import { App } from "./App.tsx";

/** What every page has, those that stand outside AppRoot included. */
export function AppProviders() {
  return (
    <TessaroScreenBreakpointProvider>
      <TessaroGlobalStyles />
      <App />
    </TessaroScreenBreakpointProvider>
  );
}
