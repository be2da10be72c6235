import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { TessaroGlobalStyles } from "../../design-system/tokens/TessaroGlobalStyles.ts";
import { App, type AppProps } from "./App.tsx";

/** What every page has, those that stand outside AppRoot included. */
export function AppProviders(props: AppProps) {
  return (
    <TessaroScreenBreakpointProvider>
      <TessaroGlobalStyles />
      <App {...props} />
    </TessaroScreenBreakpointProvider>
  );
}
