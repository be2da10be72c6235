import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";

/** Nothing is filtered by an empty or a missing list. */
export interface CommissionSelection {
  payments: readonly Payment[] | undefined;
  filteredMembers?: readonly string[];
  filteredTypes?: readonly CATALOGUE_TYPE[];
}

export interface MemberCommission {
  sales: number;
  services: number;
  total: number;
}

/** A payment with what its members have earned by it. */
export interface CommissionsByPaymentRow extends Payment {
  paymentDate: string;
  commsByMember: ReadonlyMap<string, MemberCommission>;
  totalComms: number;
  billWideDiscount: number;
  totalDiscount: number;
  adjustedTotal: number;
  adjustedSubtotal: number;
}

export interface CommissionsByMemberRow {
  memberId: string;
  name?: string;
  totalSalesComms: number;
  totalServicesComms: number;
  totalComms: number;
  totalSales: number;
  totalSalesCount: number;
}

export interface CommissionsByItemRow {
  id: string;
  classification?: CATALOGUE_TYPE;
  name?: string;
  totalSalesComms: number;
  totalServiceComms: number;
  totalComms: number;
  totalSales: number;
  /** Under a filter of members, their part of it. */
  totalSalesCount: number;
}

export interface CommissionTotals {
  totalSales: number;
  totalComms: number;
  totalSalesCount: number;
}
