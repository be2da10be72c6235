/*
 * Joins the commission patterns of the business with its commission settings, which name the
 * default pattern by id. PATTERN_LIST holds the key and the calls by which the shared list reads,
 * saves and deletes patterns, and the hook gives the results the names that its readers use.
 */
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { toRulesOption } from "./catalogueOptions.ts";
import {
  callDeleteCommissionPattern,
  callListCommissionPatterns,
  callPutCommissionPattern,
} from "./patternCalls.ts";
import { isActive } from "./rules.ts";
import { useCatalogueList } from "./useCatalogueList.ts";
import { useCommissionSettings } from "./useCommissionSettings.ts";

export const PATTERN_LIST: HeldList<CommissionPattern> = {
  name: "commission pattern",
  idField: "patternId",
  key: QUERY_KEYS.commission.patterns,
  list: callListCommissionPatterns,
  put: callPutCommissionPattern,
  remove: callDeleteCommissionPattern,
};

/**
 * Kept at module level so that it stays the same function on each render. The sorted options are
 * memoised on it and would be built anew on every render otherwise.
 */
const toOption = (pattern: CommissionPattern) => toRulesOption(pattern, pattern.patternId);

export function useCommissionPatterns() {
  const list = useCatalogueList(PATTERN_LIST, { filter: "none" }, toOption);
  const { commissionSettings } = useCommissionSettings();
  // The settings come from a query of their own and may be missing here while the patterns are
  // already read. The id is then undefined, and the default ends up as null.
  const defaultPattern = list.getById(commissionSettings?.defaultCommissionPatternId);
  return {
    commissionPatterns: list.items,
    ...list.reading,
    commissionSettings,
    /** Null when the settings name none, or one that is inactive or deleted. */
    defaultCommissionPattern: isActive(defaultPattern) ? defaultPattern : null,
    commissionPatternOptions: list.getOptions(),
    getCommissionPatternById: list.getById,
    updateSingleCommissionPattern: list.save,
    deleteCommissionPattern: list.remove,
    setCommissionPatterns: list.setCache,
  };
}
