/*
 * Lists the routes of the promotion area: four list pages and the four editors that go with them.
 * Pages are named through import calls inside functions, so the code of a page is asked for when
 * its load runs and not when this list is read.
 */
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { AreaRoute } from "../../../shell/pages/AreaRoute.ts";
import { editorAt } from "../details/editorAt.ts";

/**
 * An editor covers two addresses, create and details, with the same page. What editorAt returns is
 * spread, so its routes lie flat beside the list pages.
 */
export const PROMOTION_ROUTES: readonly AreaRoute[] = [
  {
    path: ROUTES.CATALOGUES_DISCOUNTS,
    moduleName: "Catalogues Discounts",
    // The page is picked from the module by its exported name, so renaming that export means
    // changing it here too. Repeated loads yield the same component, as modules are kept once
    // imported.
    load: async () => (await import("./lists/CataloguesDiscountsPage.tsx")).CataloguesDiscountsPage,
  },
  {
    path: ROUTES.CATALOGUES_VOUCHERS,
    moduleName: "Catalogues Vouchers",
    load: async () => (await import("./lists/CataloguesVouchersPage.tsx")).CataloguesVouchersPage,
  },
  {
    path: ROUTES.CATALOGUES_REWARD_PROGRAM,
    moduleName: "Catalogues Reward Program",
    load: async () => (await import("./lists/CataloguesRewardProgramPage.tsx")).CataloguesRewardProgramPage,
  },
  {
    path: ROUTES.CATALOGUES_COMMISSION_PATTERNS,
    moduleName: "Catalogues Commissions",
    load: async () => (await import("./lists/CataloguesCommissionsPage.tsx")).CataloguesCommissionsPage,
  },
  ...editorAt(
    [ROUTES.CATALOGUES_DISCOUNTS_CREATE, ROUTES.CATALOGUES_DISCOUNTS_DETAILS],
    "Discount Details",
    async () => (await import("./DiscountDetailsPage.tsx")).DiscountDetailsPage,
  ),
  ...editorAt(
    [ROUTES.CATALOGUES_VOUCHERS_CREATE, ROUTES.CATALOGUES_VOUCHERS_DETAILS],
    "Voucher Details",
    async () => (await import("./VoucherDetailsPage.tsx")).VoucherDetailsPage,
  ),
  ...editorAt(
    [ROUTES.CATALOGUES_REWARD_PROGRAM_CREATE, ROUTES.CATALOGUES_REWARD_PROGRAM_DETAILS],
    "Reward Program Details",
    async () => (await import("./RewardProgramDetailsPage.tsx")).RewardProgramDetailsPage,
  ),
  ...editorAt(
    [ROUTES.CATALOGUES_COMMISSION_PATTERNS_CREATE, ROUTES.CATALOGUES_COMMISSION_PATTERNS_DETAILS],
    "Commission Pattern Details",
    async () => (await import("./CommissionPatternDetailsPage.tsx")).CommissionPatternDetailsPage,
  ),
];
