import { useEffect } from "react";
import { useStableCallback } from "../../../../design-system/behaviour/useStableCallback.ts";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";

/** Lets "Recenter" reach the surface that it stands on, and shows another device from its start. */
export function CanvasTransformBridge() {
  const { store } = useMiniprogramCustomisationContext();
  const screen = useMiniprogramStore(({ screenSize, orientation }) => `${screenSize} ${orientation}`);
  const reset = useStableCallback(useZoom().reset);
  useEffect(() => store.getState().onResetTransformChanged(reset), [store, reset]);
  useEffect(() => {
    if (screen) reset();
  }, [screen, reset]);
  return null;
}
