import { type RefObject, useId, useLayoutEffect, useState } from "react";

/** The id of the element that opened a panel, which names the panel. An element without an id gets one. */
export function useTriggerId(triggerRef: RefObject<HTMLElement | null>): string | undefined {
  const newId = useId();
  const [id, setId] = useState<string>();
  useLayoutEffect(() => {
    const trigger = triggerRef.current;
    if (trigger === null) return;
    trigger.id ||= newId;
    setId(trigger.id);
  }, [triggerRef, newId]);
  return id;
}
