import { useAppStore } from "../../core/session/AppContext.ts";
import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";

/** Tells why something did not work, also on the page that follows. For what has no form, whose banner says so. */
export function useFailureToast() {
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (title: string, failure: unknown): void =>
    addToast({ ...createFailureToast(failure, { title }), dismissOnRouteChange: false });
}
