import { useCallback } from "react";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { filterNavItems } from "./filterNavItems.ts";
import type { NavItem } from "./NavItem.ts";

/**
 * The filter is a new function only when the member's rights change. Until they are known nothing is left of a menu:
 * one that grows under the finger opens the wrong page.
 */
export function useNavItemFilter() {
  const { isLoading, isError } = useAppContext();
  const isKnown = !isLoading && !isError;
  const permission = useAppStore((state) => state.evaluatedPermission);
  return {
    filterNavItems: useCallback(
      (items: readonly NavItem[]) => (isKnown ? filterNavItems(items, permission) : []),
      [isKnown, permission],
    ),
  };
}
