/*
 * Narrows a list to what one branch offers, keeping its order; items that name no branches count
 * as offered everywhere.
 */
import { ALL_BRANCHES } from "../../../contracts/catalogue.ts";
import { isNullOrEmpty } from "../../core/values/emptyValues.ts";

interface BranchItem {
  /**
   * Branch ids, or ALL_BRANCHES for every branch.
   */
  availBranches?: string[];
}

/** What the branch offers; without a branch that is everything. */
export const filterByBranchAvailability = <Item extends BranchItem>(
  items: Item[],
  branchId: string | undefined,
): Item[] =>
  branchId
    ? items.filter(
        ({ availBranches = [] }) =>
          isNullOrEmpty(availBranches) ||
          availBranches.includes(ALL_BRANCHES) ||
          availBranches.includes(branchId),
      )
    : items;
