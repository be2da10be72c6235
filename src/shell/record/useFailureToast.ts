import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";
import { useLastingToast } from "../frame/useLastingToast.ts";

/** Tells why something did not work, also on the page that follows. For what has no form, whose banner says so. */
export function useFailureToast() {
  const tell = useLastingToast();
  return (title: string, failure: unknown): void => tell(createFailureToast(failure, { title }));
}
