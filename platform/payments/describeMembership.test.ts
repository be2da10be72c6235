import { expect, test } from "vitest";
import type { CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import { describeMembership } from "./describeMembership.ts";

test("a payment remembers only what could still be used at its time", () => {
  const items = (count: number) => [{ id: "cut", count, ori_count: 5 }];
  const credits = [
    { customerCreditId: "running", items: items(1), expiredAt: 101 },
    { customerCreditId: "expired", items: items(1), expiredAt: 100 },
    { customerCreditId: "endless", items: items(1), expiredAt: 50, hasExpiryDate: false },
    { customerCreditId: "used up", items: items(0) },
    { customerCreditId: "spent", items: items(1), originalCreditBalance: 500, creditBalance: 0 },
  ];
  const vouchers = [{ count: 2 }, { count: 0 }, { count: 1, expiredAt: 99 }] as CustomerVoucher[];
  const { activePackages, activeVouchers } = describeMembership(
    { customerId: "ann", credits, vouchers },
    100,
  );
  expect(activePackages?.map(({ creditId }) => creditId)).toEqual(["running", "endless"]);
  expect(activeVouchers).toEqual([{ count: 2 }]);
});
