import type { DefaultLayout } from "../board/createDefaultLayout.ts";

/** How the sales reports' boards stand until somebody arranges them. */
export const SALES_LAYOUT: DefaultLayout = {
  SalesHighlights: { small: [2, 3], medium: [4, 2], large: [8, 2, 0] },
  salesOverTimeChart: { small: [2, 4], medium: [4, 4], large: [8, 4, 0] },
  salesOverTimeTable: { small: [2, 4], medium: [4, 4], large: [8, 4, 0] },
  salesSummary: { small: [2, 3], medium: [2, 4], large: [4, 4, 0] },
  cashReceivedByPaymentMethod: { small: [2, 3], medium: [2, 4], large: [4, 4, 4] },
  salesByCatalogueId: { small: [2, 5], medium: [2, 5], large: [4, 5, 0] },
  salesByCatalogueIdBar: { small: [2, 3], medium: [2, 5], large: [4, 5, 0] },
  salesByCatalogueTypes: { small: [2, 5], medium: [2, 4], large: [4, 4, 4] },
  salesByCatalogueTypesPie: { small: [2, 4], medium: [2, 4], large: [4, 4, 4] },
  salesByMember: { small: [2, 4], medium: [4, 4], large: [4, 4, 4] },
  customerBalanceChanges: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
  paymentList: { small: [2, 5], medium: [4, 5], large: [8, 5, 0] },
  topSpendingCustomers: { small: [2, 4], medium: [2, 4], large: [4, 4, 0] },
  topCustomerLiabilityChanges: { small: [2, 4], medium: [2, 4], large: [4, 4, 4] },
};
