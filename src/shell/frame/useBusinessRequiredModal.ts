import { useDeferredValue } from "react";
import { matchPath, useLocation } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";

/** These pages, and all below them, are for people without a business, too. */
const BUSINESS_OPTIONAL_PATHS = [ROUTES.DASHBOARD, ROUTES.JOIN, ROUTES.HELPS_MAIN];

/** Whether the page at hand has to wait until the person has founded or joined a business. */
export function useBusinessRequiredModal() {
  const { isLoading } = useAppContext();
  const { pathname } = useLocation();
  const hasBusiness = useAppStore((state) => state.evaluatedBusinessState?.withMerchant);
  const isOptional = BUSINESS_OPTIONAL_PATHS.some((path) => matchPath({ path, end: false }, pathname));
  return {
    isLoading,
    showBusinessRequiredModal: useDeferredValue(!isLoading && hasBusiness === false && !isOptional),
  };
}
