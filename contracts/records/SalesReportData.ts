/** The sales figures of a period. Amounts are in the main unit of the business's currency, and not rounded. */
export interface SalesReportData extends ItemBreakdown {
  /** After discounts, and without the stored value that was sold. */
  grossSales: number;
  grossSalesWithoutDiscounts: number;
  /** What points have paid is part of it. */
  totalDiscountAmount: number;
  totalRewardPtsDiscount: number;
  totalTaxAmount: number;
  noOfPayments: number;
  /** By how much the period changed what the business owes its customers. */
  grossLiability: number;
  /** The money that came in. */
  totalCollection: number;
  totalDeposit: number;
  totalDepositUsed: number;
  totalPartialPayment: number;
  totalPartialPaymentUsed: number;
  totalCredit: number;
  totalCreditUsed: number;
  totalRounding: number;
  totalOtherCharges: number;
  otherChargesByName: Record<string, OtherChargeTotal>;
  /** At most ten of each, the largest first. */
  topSpendingCustomers: TopSpendingCustomer[];
  topCustomerLiabilityChanges: CustomerLiabilityChange[];
  /** By the days of the business's zone, ascending. Days without payments are missing. */
  dailySalesAggregation: SeriesPoint[];
  dailyCollectionAggregation: SeriesPoint[];
}

export interface ItemBreakdown {
  /** Stored value is among the methods. */
  itemsByPaymentMethod: Record<string, number>;
  itemsByCatalogueType: Record<string, CatalogueSalesEntry>;
  /** A variant goes by the item's id, "##" and its own. */
  itemsByCatalogueId: Record<string, CatalogueSalesEntry>;
  itemsByMember: Record<string, MemberSalesEntry>;
}

export interface CatalogueSalesEntry {
  name?: string;
  count: number;
  totalSales: number;
  /** Lines that were taken out of a package, whatever their quantity. */
  redemptionCount: number;
}

export interface MemberSalesEntry {
  /** The member's share of the items, by their share of the sales commission. */
  totalSales: number;
  totalCommission: number;
  totalServiceCommission: number;
  totalSalesCommission: number;
}

export interface OtherChargeTotal {
  name: string;
  totalAmount: number;
  count: number;
}

interface TopSpendingCustomer {
  customerId: string;
  customerName: string;
  totalSpending: number;
}

interface CustomerLiabilityChange {
  customerId: string;
  customerName: string;
  rewardsChange: number;
  balanceChange: number;
  creditChange: number;
  /** The three added up without their signs. */
  totalChange: number;
}

export interface SeriesPoint {
  /** A day as "yyyy-MM-dd"; the reports service may name a month. */
  x: string;
  y: number;
}
