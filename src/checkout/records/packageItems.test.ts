import { expect, test } from "vitest";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";
import { findDepositUtilization } from "./findDepositUtilization.ts";
import { countRedeemedUnits, listRedeemablePackageItems } from "./packageItems.ts";

test("an item is summed over its packages, and looks like the one from which its next unit comes", () => {
  const credits: CustomerCredit[] = [
    { customerCreditId: "used up", items: [{ id: "cut", count: 0, ori_count: 5 }] },
    {
      customerCreditId: "expired",
      hasExpiryDate: true,
      expiredAt: 1,
      items: [
        { id: "cut", count: 2, ori_count: 2 },
        { id: "wash", count: 1, ori_count: 4 },
      ],
    },
    {
      customerCreditId: "active",
      items: [
        { id: "cut", count: 1, ori_count: 3 },
        { id: "cut", variantId: "long", count: 5, ori_count: 5 },
        { id: "perm", count: 0, ori_count: 1 },
      ],
    },
    {
      customerCreditId: "ends sooner",
      expiredAt: Date.now() / 1000 + 86_400,
      items: [{ id: "cut", variantId: "long", count: 1, ori_count: 5 }],
    },
  ];
  const before = structuredClone(credits);
  const list = (showInvalid: boolean) =>
    listRedeemablePackageItems(credits, "Asia/Kuala_Lumpur", showInvalid).expandedCredits.map(
      ({ customerCreditId, selectedItem: { id, count, ori_count } }) =>
        `${customerCreditId} ${id} ${count}/${ori_count}`,
    );
  expect(list(true)).toEqual(["active cut 3/10", "expired wash 1/4", "ends sooner cut 6/10"]);
  expect(list(false)).toEqual(["active cut 1/1", "ends sooner cut 6/6"]);
  expect(credits).toEqual(before);
});

test("only redeemed units of the same variant count, and in a package's own view only those of that package", () => {
  const lines = [
    { id: "cut", quantity: 1 },
    { id: "cut", quantity: 2, purposeId: "package" },
    { id: "cut", quantity: 4, purposeId: "package", redeemPackageId: "ten" },
    { id: "cut", quantity: 8, purposeId: "package", variantId: "long" },
  ] as const;
  expect(countRedeemedUnits(lines, { id: "cut" })).toBe(6);
  expect(countRedeemedUnits(lines, { id: "cut" }, "ten")).toBe(4);
  expect(countRedeemedUnits(lines, { id: "cut", variantId: "long" })).toBe(8);
});

test("a deposit is used by the sale that names it, unless that sale was voided", () => {
  const deposit: Payment = { paymentId: "deposit", purpose: "DEPOSIT" };
  const sale = (paymentId: string, status: Payment["status"]): Payment => ({
    paymentId,
    status,
    previousPayments: [{ id: "deposit" }],
  });
  const voided = sale("voided", "CANCELLED");
  expect(findDepositUtilization(deposit, [deposit, voided]).utilized).toBe(false);
  expect(findDepositUtilization(deposit, [voided, sale("paid", "PAID")]).utilizedPaymentId).toBe("paid");
});
