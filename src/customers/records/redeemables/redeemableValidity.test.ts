import { expect, test, vi } from "vitest";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { findHindrance, isRedeemableFullyRedeemed } from "./redeemableValidity.ts";

vi.useFakeTimers();

const at = (time: string) => Date.parse(`${time}+08:00`) / 1000;
const BOUGHT = { purchasedAt: at("2026-12-20T12:00") };
const FROM_27 = { ...BOUGHT, validFrom: at("2026-12-27T12:00") };
const UNTIL_31 = { ...BOUGHT, expiredAt: at("2026-12-31T00:00") };

test.each<[string, Partial<CustomerCredit>, string | undefined]>([
  ["2026-12-20T11:59", BOUGHT, "VoucherNotYetValid"],
  ["2026-12-20T12:00", BOUGHT, undefined],
  ["2026-12-26T23:00", { ...FROM_27, hasExpiryDate: false }, "VoucherNotYetValid"],
  ["2026-12-27T12:00", FROM_27, undefined],
  ["2026-12-31T23:59", UNTIL_31, undefined],
  ["2027-01-01T00:00", UNTIL_31, "VoucherExpired"],
  ["2027-01-01T00:00", { ...UNTIL_31, hasExpiryDate: false }, undefined],
  ["2027-01-01T00:00", { ...BOUGHT, expiredAt: 0 }, undefined],
])("at %s, %j says %s", (now, fields, hindrance) => {
  vi.setSystemTime(at(now) * 1000);
  expect(findHindrance({ customerCreditId: "held", ...fields }, "Asia/Kuala_Lumpur")).toBe(hindrance);
});

const used = { id: "cut", count: 0, ori_count: 2 };
const left = { id: "cut", count: 1, ori_count: 2 };

test.each<[string, Partial<CustomerCredit>, boolean]>([
  ["with money gone and items left", { originalCreditBalance: 50, creditBalance: 0, items: [left] }, true],
  [
    "with money gone and services left",
    { originalCreditBalance: 50, creditBalance: 0, items: [{ ...left, type: "Service" }] },
    false,
  ],
  ["with money left and items gone", { originalCreditBalance: 50, creditBalance: 5, items: [used] }, false],
  ["with all items used", { items: [used] }, true],
  ["without anything in it", {}, false],
])("a credit %s", (_name, fields, isUsedUp) => {
  expect(isRedeemableFullyRedeemed({ customerCreditId: "held", ...fields })).toBe(isUsedUp);
});
