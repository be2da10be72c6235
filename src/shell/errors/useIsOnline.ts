import { useSyncExternalStore } from "react";

/** A browser that does not tell counts as online. */
export const useIsOnline = () => useSyncExternalStore(subscribe, () => navigator.onLine !== false);

function subscribe(onChange: () => void) {
  const events = ["online", "offline"];
  for (const event of events) window.addEventListener(event, onChange);
  return () => {
    for (const event of events) window.removeEventListener(event, onChange);
  };
}
