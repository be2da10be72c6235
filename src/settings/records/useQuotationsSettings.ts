/*
 * Binds the shared business-setting hook to the quotation document of one branch and gives its
 * results names of their own. Reading, filling in defaults and saving all happen in that hook;
 * nothing is kept here.
 */
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { SETTING_ID } from "./SETTING_ID.ts";
import { useBusinessSetting } from "./useBusinessSetting.ts";

export interface QuotationSettings {
  businessId?: string;
  branchId?: string;
  defaultNote?: string;
  defaultTermsConditions?: string;
}

/**
 * Passed to the hook as the defaults, so both texts have a string to begin with.
 */
export const QUOTATION_DEFAULTS = { defaultNote: "", defaultTermsConditions: "" };

/** The texts with which the quotations of a branch begin. */
export function useQuotationsSettings({ branchId }: { branchId: string }) {
  const businessId = useAppContext().business?.businessId;
  const { setting, error, refetch, saveSetting } = useBusinessSetting({
    queryKey: QUERY_KEYS.quotations.settings(businessId, branchId),
    businessId,
    branchId,
    settingId: SETTING_ID.QUOTATION,
    defaults: QUOTATION_DEFAULTS,
  });
  // Undefined and null pass through unchanged, so a caller has to handle both before it reads a
  // text.
  const quotationsSettings: QuotationSettings | null | undefined = setting;
  return { quotationsSettings, error, refetch, updateQuotationsSettings: saveSetting };
}
