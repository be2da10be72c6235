import { useEffect, useState } from "react";
import { AI_DOCK_SLOT_ID } from "../../records/useAiAssistantStore.ts";

/** The frame's place for the docked assistant, which may appear later than whoever wants it. */
export function useAiDockSlotElement(isWanted: boolean): HTMLElement | null {
  const [slot, setSlot] = useState<HTMLElement | null>(null);
  useEffect(() => {
    if (!isWanted) return;
    function look() {
      const found = document.getElementById(AI_DOCK_SLOT_ID);
      if (!found) return;
      observer.disconnect();
      setSlot(found);
    }
    const observer = new MutationObserver(look);
    observer.observe(document.body, { childList: true, subtree: true });
    look();
    return () => {
      observer.disconnect();
      setSlot(null);
    };
  }, [isWanted]);
  return slot;
}
