/*
 * Follows a form's lines through `listCreditGrants` to the credits to be written, then back
 * through `toRemainingLines` as if writing had stopped after the first. It covers balances,
 * expiry, loose items and the ids that have to survive a second try.
 */
import { expect, test, vi } from "vitest";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import { type CreditLine, listCreditGrants, toRemainingLines } from "./listCreditGrants.ts";

// The clock stands still on the last day of a month, so the expiry can be compared to the second
// and a month's end is tested along with it.
vi.useFakeTimers({ now: new Date("2026-01-31T12:00:00+08:00") });

const PACKAGE: CataloguePackage = {
  packageId: "p1",
  trackCreditExpiry: true,
  validityDuration: "P1M",
  items: [
    { type: "Topup", id: "", count: 3, unit_p_amount: 19.9 },
    { type: "Topup", id: "", count: 1, unit_p_amount: 10 },
    { type: "Service", id: "s1", count: 5, unit_p_amount: 30 },
  ],
};
/** Its credit is not to be tracked with an expiry, so that it has none. */
const CREDIT: CataloguePackage = {
  packageId: "p3",
  type: "credit",
  trackCreditExpiry: false,
  validityDuration: "P1M",
  items: [{ type: "Topup", id: "", count: 1, unit_p_amount: 500 }],
};
const tools = {
  owner: { customerId: "c1", businessId: "b1" },
  // Knows "p1", "p2" and "p3"; any other id, such as "gone", gives undefined.
  getPackageById: (id: string) =>
    [PACKAGE, { packageId: "p2", validityDuration: "never" }, CREDIT].find(
      ({ packageId }) => packageId === id,
    ),
  timeZone: "Asia/Kuala_Lumpur",
};
const line = (type: CreditLine["type"], itemId: string, quantity: CreditLine["quantity"]): CreditLine => ({
  type,
  itemId,
  quantity,
});

// Six lines give four grants: "p1" twice because of its quantity, "p2" once, and one for the
// service and product together. The unknown package and the voucher give none.
test("every package becomes a credit of its own, and all loose items one", () => {
  const lines = [
    line("Service", "s1", "2"),
    line("Package", "p1", "2"),
    line("Package", "gone", 1),
    line("Package", "p2", 1),
    line("Voucher", "v1", 1),
    line("Product", "x1", 1),
  ];
  const grants = listCreditGrants(lines, tools);
  expect(grants.map(({ action }) => action)).toEqual([
    "add-package",
    "add-package",
    "add-package",
    "add-item",
  ]);
  const [first, second, endless, loose] = grants.map(({ credit }) => credit);
  expect(first?.customerCreditId).not.toBe(second?.customerCreditId);
  // The balance counts only the top-ups: 3 × 19.9 + 1 × 10 = 69.7. The five services of the
  // package are left out.
  expect(first).toMatchObject({ creditBalance: 69.7, originalCreditBalance: 69.7, customerId: "c1" });
  // A month from the last day of January ends with February.
  expect(first?.expiredAt).toBe(Date.parse("2026-02-28T12:00:00+08:00") / 1000);
  // A validity of "never" is written as 0, not as a missing time.
  expect(endless).toMatchObject({ expiredAt: 0 });
  expect(endless).not.toHaveProperty("creditBalance");
  expect(loose?.items).toMatchObject([
    { id: "s1", count: 2, ori_count: 2 },
    { id: "x1", count: 1 },
  ]);

  // This package also lasts a month, but since its expiry is not tracked, the credit gets 0.
  const [untracked] = listCreditGrants([line("Package", "p3", 1)], tools);
  expect(untracked?.credit).toMatchObject({
    creditBalance: 500,
    originalCreditBalance: 500,
    expiredAt: 0,
  });

  // After the first package the connection broke.
  const rest = toRemainingLines(grants.slice(1));
  // One of the two "p1" is granted, so its line comes back with a quantity of 1.
  expect(rest).toMatchObject([
    { itemId: "p1", quantity: 1 },
    { itemId: "p2" },
    { itemId: "s1" },
    { itemId: "x1" },
  ]);
  // The second try must reuse the id of the first. `grantCredits` looks for a package by that id
  // to see whether it arrived.
  expect(listCreditGrants(rest, tools)[0]?.credit.customerCreditId).toBe(second?.customerCreditId);
});
