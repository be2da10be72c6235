/*
 * Works one small sale through the three commission views, by member, by catalogue item and by
 * payment, and compares the rows with figures worked out by hand. Most tests start from `sale`: a
 * service on which A and B earn sales commission, and a product on which C earns service
 * commission. The helpers `byMember`, `byItem` and `byPayment` pass it to the builders with
 * whatever filter a test adds. The last test drops the fixed figures and asks only that the totals
 * of all three views agree.
 */
import { expect, test } from "vitest";
import type { ItemCommission } from "../../../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { buildCommissionsByCatalogueItem } from "./buildCommissionsByCatalogueItem.ts";
import { buildCommissionsByMember } from "./buildCommissionsByMember.ts";
import { buildCommissionsByPayment } from "./buildCommissionsByPayment.ts";
import type { CommissionSelection } from "./CommissionRows.ts";
import { sumPaymentRows, sumRows } from "./commissionTotals.ts";

/**
 * Eight hours ahead of UTC, so that a written payment date shows whether the zone was applied.
 */
const timeZone = "Asia/Kuala_Lumpur";

/** The maps say what each member earns. */
function earn(sales: Record<string, number>, services: Record<string, number> = {}): ItemCommission {
  // Totals are derived from the members' amounts, so a fixture's total cannot disagree with its
  // parts: A 10 and B 30 give 40.
  const describe = (membersComms: Record<string, number>) => ({
    membersComms,
    totalComms: Object.values(membersComms).reduce((sum, amount) => sum + amount, 0),
  });
  const [sold, served] = [describe(sales), describe(services)];
  return { sales: sold, services: served, totalComms: sold.totalComms + served.totalComms };
}

/**
 * The 200 is split 1 to 3 between A and B, by commissions of 10 and 30. The item's own discount of
 * 5 comes on top of the payment's.
 */
const cut: PaymentItem = {
  id: "cut",
  name: "Cut",
  classification: "Service",
  quantity: 1,
  totalExcludingTax: 200,
  totalDiscountAmount: 5,
  commission: earn({ A: 10, B: 30 }),
};
/**
 * It carries service commission and no sales commission, so C earns by it without a share in its
 * sales.
 */
const shampoo: PaymentItem = {
  id: "shampoo",
  name: "Shampoo",
  classification: "Product",
  quantity: 2,
  totalExcludingTax: 80,
  commission: earn({}, { C: 4 }),
};
/**
 * C is missing from the payment's members on purpose, though C earns 4 by the shampoo. Months
 * count from zero in `Date.UTC`, so 5 is June.
 */
const sale: Payment = {
  paymentId: "salon|1",
  status: "PAID",
  createdAt: Date.UTC(2026, 5, 10, 4, 5) / 1000,
  memberIds: ["A", "B"],
  members: [{ userId: "A", name: "Ann" }, { userId: "B" }],
  items: [cut, shampoo],
  totalIncludingTax: 290,
  totalDiscountAmount: 10,
};

/**
 * The builder returns entries by member ID; as a plain object they can be taken apart by name and
 * compared with `toEqual`.
 */
const byMember = (input: Omit<CommissionSelection, "payments">, payments = [sale]) =>
  Object.fromEntries(buildCommissionsByMember({ payments, ...input }));
const byItem = (input: Omit<CommissionSelection, "payments">, payments = [sale]) =>
  Object.fromEntries(buildCommissionsByCatalogueItem({ payments, ...input }));
/**
 * The rows by payment are a list, so tests pick them by position. Only this view is given the
 * zone, as its rows carry a written date.
 */
const byPayment = (input: Omit<CommissionSelection, "payments">, payments = [sale]) =>
  buildCommissionsByPayment({ payments, timeZone, ...input });

// A has 10 of the 40 in sales commission on the cut and so 200 × 10 / 40 = 50 of its sales; B has
// the other 150.
test("members share the sales of an item as they share its sales commission", () => {
  const { A, B, C } = byMember({});
  expect(A).toMatchObject({ name: "Ann", totalSales: 50, totalSalesCount: 1, totalSalesComms: 10 });
  expect(B).toMatchObject({ name: undefined, totalSales: 150, totalSalesCount: 1, totalComms: 30 });
  expect(C).toMatchObject({ totalSales: 0, totalSalesCount: 0, totalServicesComms: 4, totalComms: 4 });
  // A earned nothing by the product, and gets no row at all instead of one with zeros.
  expect(Object.keys(byMember({ filteredMembers: ["A"], filteredTypes: ["Product"] }))).toEqual([]);

  // An item taken from a package was charged at nothing, so its sales are worked out from unit
  // price and quantity: 60 × 2 = 120, of which B has 30 / 40, or 90.
  const redeemed = {
    ...cut,
    purposeId: "package",
    unitPrice: 60,
    quantity: 2,
    totalExcludingTax: 0,
  } as const;
  const payments = [{ ...sale, items: [redeemed] }];
  expect(byMember({}, payments).B?.totalSales).toBe(90);
  expect(byItem({}, payments).cut?.totalSales).toBe(120);
});

// Under the filter A has 10 of 40, a quarter, so the cut counts for 50 in sales and for 0.25 of a
// sale.
test("an item counts whole, and under a filter for the members' part of its commission", () => {
  expect(byItem({})).toMatchObject({
    cut: { name: "Cut", totalComms: 40, totalSales: 200, totalSalesCount: 1 },
    shampoo: { classification: "Product", totalServiceComms: 4, totalSales: 80, totalSalesCount: 2 },
  });
  const filtered = byItem({ filteredMembers: ["A"] });
  expect(filtered).toMatchObject({ cut: { totalComms: 10, totalSales: 50, totalSalesCount: 0.25 } });
  // The shampoo drops out, as only C earned by it.
  expect(Object.keys(filtered)).toEqual(["cut"]);
});

// 04:05 UTC is 12:05 pm in the zone. The discount of 15 is the payment's 10 and the cut's 5; the
// subtotal of 300 is the total of 290 with the payment's discount of 10 added back.
test("a payment carries what each member earned by it, and what the filters leave of it", () => {
  const [row] = byPayment({});
  expect(row).toMatchObject({
    paymentDate: "June 10, 2026, 12:05 pm",
    totalComms: 44,
    totalDiscount: 15,
    adjustedTotal: 290,
    adjustedSubtotal: 300,
  });
  expect(row?.commsByMember.get("B")).toEqual({ sales: 30, services: 0, total: 30 });
  // A net amount given on the payment goes before the derived subtotal.
  expect(byPayment({}, [{ ...sale, totalNetAmount: 280 }])[0]?.adjustedSubtotal).toBe(280);

  // The type filter takes the cut's commission and its discount of 5 out of the sums, but the row
  // still lists both items.
  const [products] = byPayment({ filteredTypes: ["Product"] });
  expect(products).toMatchObject({ totalComms: 4, totalDiscount: 10, items: [cut, shampoo] });
  expect(byPayment({ filteredTypes: ["Package"] })).toEqual([]);
  // C earned by it without being named as a member of the payment.
  expect(byPayment({ filteredMembers: ["C"] })).toEqual([]);

  // The row keeps its full amount; the share is taken only in the totals: 290 × 10 / 44, about
  // 65.91.
  const own = byPayment({ filteredMembers: ["A"] });
  expect(own[0]?.totalComms).toBe(10);
  const totals = sumPaymentRows(own, ["A"]);
  expect(totals).toMatchObject({ totalComms: 10, totalSalesCount: 1 });
  expect(totals.totalSales).toBeCloseTo((290 * 10) / 44);
});

test("only paid payments count, and missing values count as nothing", () => {
  // The last payment has an item without any fields, and one with a total commission of 3 that
  // names no member. Views add up what members earned, so the 3 counts nowhere.
  const gaps: Payment[] = [
    { ...sale, status: "PENDING" },
    { paymentId: "salon|2", status: "PAID" },
    { paymentId: "salon|3", status: "PAID", items: [{}, { id: "x", commission: { totalComms: 3 } }] },
  ];
  expect(byPayment({}, gaps).map(({ totalComms }) => totalComms)).toEqual([0, 0]);
  expect(byMember({}, gaps)).toEqual({});
  expect(sumRows(Object.values(byItem({}, gaps)))).toEqual({
    totalComms: 0,
    totalSales: 0,
    totalSalesCount: 0,
  });
  // Payments that have not been loaded yet give an empty map, not an error.
  expect(buildCommissionsByMember({ payments: undefined }).size).toBe(0);
});

// Where both computed keys name the same member, as at 0 with `m0`, the later 1.005 replaces the
// first amount. Items share seven IDs, so the item view groups amounts otherwise than the member
// view does.
test("the three views come to one total commission, whatever their order of adding", () => {
  // Each third of a sen is lost or found in another place, and the total lies half a sen above a whole one.
  const items = Array.from({ length: 201 }, (_, at) => ({
    ...cut,
    id: `item-${at % 7}`,
    commission: earn({ [`m${at % 5}`]: 0.1 + at / 1000, [`m${at % 3}`]: 1.005 }, { m4: 0.07 * at }),
  }));
  const payments = items.map((item, at) => ({ ...sale, paymentId: `salon|${at}`, items: [item] }));
  const totals = [
    sumPaymentRows(byPayment({}, payments), []),
    sumRows(Object.values(byMember({}, payments))),
    sumRows(Object.values(byItem({}, payments))),
  ].map(({ totalComms }) => totalComms);
  // A set holds equal numbers once, so one entry means that the totals are the same to the last
  // digit, not just close.
  expect(new Set(totals).size).toBe(1);
});
