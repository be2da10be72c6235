import { useEffect } from "react";
import { useMatches } from "react-router";

/** Fetches the code of all that stands at the current address, before any of it can be drawn. */
export function usePagesAhead(isWanted: boolean): void {
  const matches = useMatches();
  useEffect(() => {
    if (!isWanted) return;
    for (const { handle } of matches) {
      const { load } = Object(handle) as { load?: () => Promise<unknown> };
      // What fails here is fetched again, and reported, when it is drawn.
      load?.().catch(() => {});
    }
  }, [isWanted, matches]);
}
