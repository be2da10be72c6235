import { useAppStore } from "../../core/session/AppContext.ts";
import { createErrorToast } from "../../design-system/toasts/createErrorToast.ts";

/** Says that something was not done. What a service answers beyond that is for programmers. */
export function useTellFailure(): (failure: Error) => void {
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (failure) => addToast(createErrorToast({ error: failure instanceof TypeError ? failure : null }));
}
