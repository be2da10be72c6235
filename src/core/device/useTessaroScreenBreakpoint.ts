/*
 * Hands components the screen breakpoint state that a provider above them has put into the
 * context. Without one it throws, so callers never handle undefined.
 */
import { createContext, useContext } from "react";
import type { ScreenBreakpointState } from "./screenSize.ts";

export const ScreenBreakpointContext = createContext<ScreenBreakpointState | undefined>(undefined);

export function useTessaroScreenBreakpoint(): ScreenBreakpointState {
  const state = useContext(ScreenBreakpointContext);
  if (!state) {
    throw new Error("useTessaroScreenBreakpoint must be used within an TessaroScreenBreakpointProvider");
  }
  return state;
}
