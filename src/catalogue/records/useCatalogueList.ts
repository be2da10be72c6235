import { useMemo } from "react";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";
import { filterByBranchAvailability } from "./filterByBranchAvailability.ts";

export interface CatalogueReader {
  /** "branch" narrows the list to what the current branch offers. Lookups by id find every record. */
  filter?: "branch" | "none";
}

/** A held list as a branch offers it, with the options of its pickers. `toOption` has to stay the same function. */
export function useCatalogueList<
  Item extends { name?: string; availBranches?: string[] },
  Option extends { label: string },
>(held: HeldList<Item>, { filter = "branch" }: CatalogueReader, toOption: (item: Item) => Option) {
  const list = useHeldList(held);
  const branchId = useAppStore((state) => (filter === "none" ? undefined : state.currBranch?.branchId));
  const language = useDateLanguage();
  const items = useMemo(() => filterByBranchAvailability(list.items ?? [], branchId), [list.items, branchId]);

  const getOptions = useMemo(() => {
    // Most readers never ask for options, and those of a long list take their time.
    let options: Option[] | undefined;
    return () => {
      options ??= sortByLabel(items.map(toOption), language);
      return options;
    };
  }, [items, toOption, language]);

  return { ...list, items, getOptions, reading: { ...list.reading, allCount: items.length } };
}
