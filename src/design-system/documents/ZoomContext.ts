import { createContext, useContext } from "react";
import type { useZoomScale } from "./useZoomScale.ts";

export type Zoom = ReturnType<typeof useZoomScale>["zoom"];

export const ZoomContext = createContext<Zoom | undefined>(undefined);

/** The scale of the area around, for its controls and its content. */
export function useZoom(): Zoom {
  const zoom = useContext(ZoomContext);
  if (!zoom) throw new Error("useZoom must be used within a PanZoomArea");
  return zoom;
}
