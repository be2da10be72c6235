/*
 * Passes the filter and the params in the current history entry's state to the page's handlers
 * after rendering. A ref keeps the key of the entry last handled, so repeated effects do not
 * deliver it twice; it lasts as long as the page is mounted. The referrer is returned on every
 * render instead of being handed over.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { useLocation } from "react-router";
import type { FilterIntent } from "./filterIntent.ts";
import { useReferrer } from "./referrer.ts";

interface IntentHandlers<Params> {
  onFilterIntent?: (filterIntent: FilterIntent) => void;
  onParams?: (params: Params) => void;
}

/** Hands a page what the screen before it sent along, once for each navigation. */
export function useNavigationStateIntent<Params>({ onFilterIntent, onParams }: IntentHandlers<Params> = {}) {
  const { key, state } = useLocation();
  const handledKey = useRef<string>(undefined);

  const take = useEffectEvent((entryKey: string, entryState: unknown) => {
    // Object() turns a null state into an empty object, which can be taken apart.
    const { filterIntent, params }: { filterIntent?: FilterIntent; params?: Params } = Object(entryState);
    const isWanted = (filterIntent && onFilterIntent) || (params && onParams);
    if (handledKey.current === entryKey || !isWanted) return;
    // Noted before the handlers run, so that a repeated effect stops at the check above.
    handledKey.current = entryKey;
    if (filterIntent) onFilterIntent?.(filterIntent);
    if (params) onParams?.(params);
  });
  useEffect(() => take(key, state), [key, state]);

  return { referrer: useReferrer() };
}
