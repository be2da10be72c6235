import { type RefObject, useLayoutEffect, useState } from "react";

/** The id of the element that opened a panel, which names the panel. An element without an id gets one. */
export function useTriggerId(triggerRef: RefObject<HTMLElement | null>): string | undefined {
  const [id, setId] = useState<string>();
  useLayoutEffect(() => {
    const trigger = triggerRef.current;
    if (trigger === null) return;
    trigger.id ||= `trigger-${crypto.randomUUID()}`;
    setId(trigger.id);
  }, [triggerRef]);
  return id;
}
