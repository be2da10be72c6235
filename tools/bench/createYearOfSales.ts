import type { Payment } from "../../contracts/records/Payment.ts";
import { createSale } from "../../platform/seed/createSale.ts";

/** So many payments of one business, each with one service. */
export const createYearOfSales = (count: number): Payment[] =>
  Array.from({ length: count }, (_, index) =>
    createSale({
      paymentId: `busy|${index}`,
      businessId: "busy",
      branchId: "central",
      at: 1_750_000_000 + Math.floor((index / count) * 365 * 86_400),
      currency: "myr",
      customer: { customerId: `guest-${index % (count / 2)}` },
      member: { userId: `member-${index % 24}` },
      sold: [
        { id: `service-${index % 2000}`, classification: "Service", unitPrice: index % 97, quantity: 1 },
      ],
      method: "CARD",
      discountRate: 0,
      taxRate: 8,
    }),
  );
