/*
 * Watches the screen's size and hands its current state to the components below through a context.
 */
import { type ReactNode, useState, useSyncExternalStore } from "react";
import { watchScreenSize } from "./screenSize.ts";
import { ScreenBreakpointContext } from "./useTessaroScreenBreakpoint.ts";

export interface TessaroScreenBreakpointProviderProps {
  children: ReactNode;
}

export function TessaroScreenBreakpointProvider({ children }: TessaroScreenBreakpointProviderProps) {
  // The initialiser runs once per mount; a new subscribe function on each render would make React
  // subscribe again.
  const [screen] = useState(watchScreenSize);
  return (
    <ScreenBreakpointContext value={useSyncExternalStore(screen.subscribe, screen.read)}>
      {children}
    </ScreenBreakpointContext>
  );
}
