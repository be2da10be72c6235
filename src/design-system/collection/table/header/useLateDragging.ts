import { type FocusEvent, useEffect, useRef, useState } from "react";
import { runWhenIdle } from "../../../../core/device/runWhenIdle.ts";
import { useStableCallback } from "../../../behaviour/useStableCallback.ts";
import { useTableStoreContext } from "../../store/TableStoreContext.ts";
import type { DraggableHeaders } from "./DraggableHeaders.tsx";

let loaded: typeof DraggableHeaders | undefined;

/**
 * Nobody draws headers as soon as a table shows: what it takes comes later, and takes over while nobody is at work in
 * the row, whose focus and open menu would go.
 */
export function useLateDragging() {
  const { store } = useTableStoreContext();
  const rowRef = useRef<HTMLTableRowElement>(null);
  const [Headers, setHeaders] = useState(() => loaded);
  const takeOver = useStableCallback((focused: Element | null) => {
    const isInUse = rowRef.current?.contains(focused) || store.getState().t_focusedHeaderId !== null;
    if (!isInUse) setHeaders(() => loaded);
  });
  useEffect(() => {
    if (loaded) return;
    const load = async () => {
      loaded = (await import("./DraggableHeaders.tsx")).DraggableHeaders;
      takeOver(document.activeElement);
    };
    // Without it the columns are still moved by key and from the settings.
    runWhenIdle(() => void load().catch(() => {}));
  }, [takeOver]);
  return {
    Headers,
    row: {
      ref: rowRef,
      onBlur: ({ relatedTarget }: FocusEvent) => takeOver(relatedTarget),
    },
  };
}
