// The page from which a person came to another one's details, so that these can lead back to it.
import { useLocation } from "react-router";

export interface Referrer {
  href: string;
  label: string;
}

/** Goes along with the navigation, as its state. */
export const buildReferrerState = (href: string, label: string): { referrer: Referrer } => ({
  referrer: { href, label },
});

export function useReferrer(): Referrer | undefined {
  const { state } = useLocation();
  const { referrer } = Object(state) as { referrer?: Partial<Referrer> };
  const { href, label = "" } = referrer ?? {};
  return typeof href === "string" ? { href, label } : undefined;
}
