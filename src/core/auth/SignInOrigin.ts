import type { Location } from "react-router";

/** Travels with the address of the sign-in page. */
export interface SignInOrigin {
  /** The page that asked for a sign-in. */
  from: Location;
  /** Whose session ended on it. Nobody else is led there. */
  endedFor: string | undefined;
}
