/*
 * Checks what a payment keeps of its customer's packages and vouchers, and how a later edit
 * carries over into that copy. The first test fixes the time and the zone, since the border
 * between a package that counts and one that has ended is a calendar day there.
 */
import { expect, test } from "vitest";
import type { CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import { describeMembership, moveMembership } from "./describeMembership.ts";

/** Three in the afternoon in Kuala Lumpur. */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
const HOUR = 3600;

test("a payment remembers only what could still be used on its day", () => {
  const items = (count: number) => [{ id: "cut", count, ori_count: 5 }];
  // At 15:00 local time, 15 hours back is midnight of the same day, which still counts, and 16
  // hours back is 23:00 of the day before. The last package drops out for its balance of 0,
  // although an item in it has a count of 1.
  const credits = [
    { customerCreditId: "running", items: items(1), expiredAt: NOW + 1 },
    { customerCreditId: "until today", items: items(1), expiredAt: NOW - 15 * HOUR },
    { customerCreditId: "until yesterday", items: items(1), expiredAt: NOW - 16 * HOUR },
    { customerCreditId: "endless", items: items(1), expiredAt: 50, hasExpiryDate: false },
    { customerCreditId: "used up", items: items(0) },
    { customerCreditId: "spent", items: items(1), originalCreditBalance: 500, creditBalance: 0 },
  ];
  const vouchers = [{ count: 2 }, { count: 0 }, { count: 1, expiredAt: 99 }] as CustomerVoucher[];
  const { activePackages, activeVouchers } = describeMembership(
    { customerId: "ann", credits, vouchers },
    { now: NOW, timeZone: "Asia/Kuala_Lumpur" },
  );
  expect(activePackages?.map(({ creditId }) => creditId)).toEqual(["running", "until today", "endless"]);
  expect(activeVouchers).toEqual([{ count: 2 }]);
});

test("an edit moves in that memory what it has moved, and leaves out what was bought since", () => {
  const money = (customerCreditId: string, creditBalance: number) => ({
    customerCreditId,
    creditId: customerCreditId,
    originalCreditBalance: 100,
    creditBalance,
  });
  const snapshot = {
    balanceToDate: 20,
    creditToDate: 5,
    activePackages: [money("drained", 30), money("kept", 70)],
  };
  // The snapshot lacks "refilled", so it starts from 0 and gains 55 - 15 = 40, not the 55 held
  // now. No change names "new", so it stays out.
  const customer = { customerId: "ann", balance: 900, credits: [money("refilled", 55), money("new", 100)] };
  const change = (resourceId: string, oldValue: number, newValue: number) =>
    ({ resourceCategory: "customerCredit", resourceId, oldValue, newValue }) as const;
  // The balance goes from 20 to 30, and "drained" from 30 to 0, which removes it. Changes that
  // name a package leave `creditToDate` at 5.
  const changes = [
    { resourceCategory: "customerBalance", oldValue: 890, newValue: 900 } as const,
    change("drained", 30, 0),
    change("refilled", 15, 55),
  ];
  expect(moveMembership(snapshot, changes, customer)).toMatchObject({
    balanceToDate: 30,
    creditToDate: 5,
    activePackages: [money("kept", 70), money("refilled", 40)],
  });
});
