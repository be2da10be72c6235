import { useMemo } from "react";
import { getMainNavItems } from "../getMainNavItems.ts";
import { useNavItemFilter } from "../useNavItemFilter.ts";

/** The main menu, as far as the member may see it. */
export function useMobileNavItems() {
  const { filterNavItems } = useNavItemFilter();
  return useMemo(() => filterNavItems(getMainNavItems()), [filterNavItems]);
}
