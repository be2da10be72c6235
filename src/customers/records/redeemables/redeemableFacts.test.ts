import { expect, test } from "vitest";
import type {
  CustomerCredit,
  CustomerCreditItem,
  CustomerVoucher,
} from "../../../../contracts/records/Redeemables.ts";
import { layOverItems, markItems } from "./layOverItems.ts";
import { formatRemainingValue, listStatusBadges, sumCounts } from "./redeemableFacts.ts";

const item = (id: string, count: number, more: Partial<CustomerCreditItem> = {}) => ({
  id,
  count,
  ori_count: 5,
  ...more,
});
const credit = (fields: Partial<CustomerCredit>) => ({ customerCreditId: "c", ...fields });
const voucher = (fields: Partial<CustomerVoucher>): CustomerVoucher => ({
  customerVoucherId: "v",
  voucher: { voucherId: "1", name: "Treat", type: "whole-bill-discount" },
  count: 1,
  ori_count: 1,
  ...fields,
});
const PAST = { hasExpiryDate: true, expiredAt: 1000 };

test.each([
  [credit({ items: [item("cut", 1)] }), ["ActiveRedeemable"]],
  [credit({ ...PAST, items: [item("cut", 0)] }), ["Expired", "FullyRedeemed"]],
  [voucher({ count: 0 }), ["FullyRedeemed"]],
  [voucher(PAST), ["Expired"]],
])("%j stands as %o", (held, labels) => {
  expect(listStatusBadges(held, "Asia/Kuala_Lumpur").map(({ i18nLabel }) => i18nLabel)).toEqual(labels);
});

test("what is left is worth its counts at their prices, in the business's currency where it names none", () => {
  const items = [
    item("cut", 2, { unit_p_amount: 30 }),
    item("wash", 1, { unit_p_amount: 15.5 }),
    item("tea", 3),
  ];
  expect(formatRemainingValue(credit({ items }))).toBe("RM 75.50");
  expect(formatRemainingValue(credit({ items }), "thb")).not.toContain("RM");
  expect(formatRemainingValue(credit({}))).toBe("RM 0.00");
  // Its items stand for the money, and are counted whole until that is spent.
  const topUp = item("", 1, { unit_p_amount: 300, type: "Topup", name: "Top-up" });
  const money = { originalCreditBalance: 300, items: [topUp] };
  const [begun, spent] = [credit({ ...money, creditBalance: 100 }), credit({ ...money, creditBalance: 0 })];
  expect([begun, spent].map((held) => formatRemainingValue(held))).toEqual(["RM 100.00", "RM 0.00"]);
  expect([begun, spent].map((held) => sumCounts(held, "count"))).toEqual([1, 0]);
});

test("only what was edited is laid over the items that are stored now, and no count that has changed meanwhile", () => {
  const short = { variantId: "short" };
  const before = markItems([item("wash", 5), item("cut", 5), item("cut", 5, short), item("dye", 5)]);
  const after = markItems([item("cut", 5, { unit_p_amount: 40 }), item("cut", 6, short), item("dye", 2)]);
  // A till has redeemed cuts, a colleague has added nails and taken the dye out.
  const storeWith = (count: number) => [
    item("wash", 5),
    item("cut", 3),
    item("cut", count, short),
    item("nails", 1),
  ];
  const joined = [item("cut", 3, { unit_p_amount: 40 }), item("cut", 6, short), item("nails", 1)];
  expect(layOverItems(before, storeWith(5), after)).toEqual(joined);
  // An earlier try was stored, though its answer was lost.
  expect(layOverItems(before, storeWith(6), after)).toEqual(joined);
  expect(() => layOverItems(before, storeWith(4), after)).toThrow();
  expect(layOverItems(before, before, after)).toEqual(after);

  // Of two rows of cuts, an earlier try has taken out the first, and a till has redeemed one of the others since.
  const alike = markItems([item("cut", 1), item("cut", 4)]);
  expect(layOverItems(alike, [item("cut", 3)], alike.slice(1))).toEqual([item("cut", 3)]);
  expect(layOverItems(alike, [item("cut", 1), item("cut", 4)], alike.slice(1))).toEqual([item("cut", 4)]);
  // Once the first is gone, the second can be taken out as well.
  expect(layOverItems(alike.slice(1), [item("cut", 4)], [])).toEqual([]);
});
