import { useEffect, useState } from "react";
import type { HeldList } from "./HeldList.ts";
import { useHeldList } from "./useHeldList.ts";

/**
 * One record of a held list, for its page: undefined while it is looked for, null if there is none. A record that
 * the cached list lacks may be newer than the list, so the list is read again before that is said.
 */
export function useHeldRecord<Item extends object>(held: HeldList<Item>, id: string | null | undefined) {
  const list = useHeldList(held);
  const { error, isFetching, refetch } = list.reading;
  const [lookedFor, setLookedFor] = useState<string>();
  const found = list.getById(id);
  const isMissing = Boolean(id) && list.hasPlace && found === null;

  useEffect(() => {
    if (!id || !isMissing) return;
    void refetch({ cancelRefetch: false }).then(() => setLookedFor(id));
  }, [id, isMissing, refetch]);

  const isSettled = isMissing && lookedFor === id && !isFetching;
  return {
    record: found ?? (isSettled && !error ? null : undefined),
    // Without a network the reading never ends.
    error: isMissing && !isFetching ? error : null,
    refetch,
    save: list.save,
    edit: list.edit,
  };
}
