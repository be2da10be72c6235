export interface Quotation {
  /** The business id, "|" and the number that people see. */
  quotationId: string;
  businessId?: string;
  branchId?: string;
  customerId?: string;
  customerName?: string;
  status?: string;
  application?: string;
  amount?: number;
  /** Unix seconds. */
  createdAt?: number;
  note?: string;
}
