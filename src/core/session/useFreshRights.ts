import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { followRefusals } from "../services/refusals.ts";

const FORBIDDEN = 403;

const SHORTEST_INTERVAL_MS = 60_000;

/** A call that is refused may mean that the person's rights are others by now, or that the account is revoked. */
export function useFreshRights(): void {
  const queryClient = useQueryClient();
  const lastReadAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(
    () =>
      followRefusals((status) => {
        if (status !== FORBIDDEN || Date.now() - lastReadAt.current < SHORTEST_INTERVAL_MS) return;
        lastReadAt.current = Date.now();
        void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.session.all });
      }),
    [queryClient],
  );
}
