/*
 * Picks the settings or the main entries by the store's view and filters them by the member's
 * rights.
 */
import { useMemo } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { getMainNavItems } from "../getMainNavItems.ts";
import { getSettingsNavItems } from "../getSettingsNavItems.ts";
import { useNavItemFilter } from "../useNavItemFilter.ts";

/** The menu at hand, as far as the member may see it. */
export function useSideNavItems() {
  const view = useAppStore((state) => state.sideNavView);
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { filterNavItems } = useNavItemFilter();
  // The same array is returned until one of the three dependencies changes, so a mere change of
  // page gives the entries no new identity.
  return useMemo(
    () => filterNavItems(view === "settings" ? getSettingsNavItems(branchId) : getMainNavItems()),
    [filterNavItems, view, branchId],
  );
}
