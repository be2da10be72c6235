import { useLayoutEffect, useState } from "react";

const openLayers: number[] = [];

/**
 * The stacking layer of an overlay: its own, unless something higher is open already. Among equal layers the one that
 * was opened last lies on top. Undefined until the overlay has its place: it draws nothing before that, so that
 * whatever opens inside it comes after it.
 */
export function useOverlayLayer(ownLayer: number): number | undefined {
  const [layer, setLayer] = useState<number>();
  useLayoutEffect(() => {
    const claimed = Math.max(ownLayer, ...openLayers);
    openLayers.push(claimed);
    setLayer(claimed);
    return () => {
      openLayers.splice(openLayers.indexOf(claimed), 1);
    };
  }, [ownLayer]);
  return layer;
}
