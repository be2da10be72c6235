/*
 * Checks the payment columns by what a cell shows, what goes into the file and what the table
 * sorts by. One sample payment serves all the tests, and `getColumns` builds the columns anew with
 * the options a test needs.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { startTexts } from "../../core/texts/startTexts.ts";
import { namePaymentMethod } from "../records/namePaymentMethod.ts";
import { translateName } from "../records/paymentTexts.ts";
import { getPaymentTableColumns } from "./getPaymentTableColumns.tsx";

// The texts must be there before the columns are built, since headers and cells are translated
// with `i18next.t`.
await startTexts();

/**
 * Its currency differs from the "myr" given to the columns, so the "$" expected below proves that
 * the payment's own comes first. Its creation time is still February 28 in UTC, so March 1 appears
 * only if the time zone is applied. Member "b" has no name and must drop out of the list.
 */
const PAYMENT: Payment = {
  paymentId: "biz|P-1",
  version: 5,
  status: "PAID",
  currency: "sgd",
  createdAt: Date.parse("2026-03-01T00:30+08:00") / 1000,
  totalIncludingTax: 100,
  customerPhoneNo: "+60123456789",
  paymentLocation: "IN_STORE",
  items: [
    {
      name: "Cut",
      purposeId: "package",
      commission: { sales: { totalComms: 2 }, services: { totalComms: 3.5 } },
    },
    { name: "Wash" },
  ],
  members: [
    { userId: "a", name: "Ann" },
    { userId: "b" },
    { userId: "c", userFirstName: "Cy", userLastName: "Lim" },
  ],
  payments: [
    { id: "1", name: "PROFILE_BALANCE", paymentMethod: "PROFILE_BALANCE", price_amount: 20, total: 20 },
    { id: "2", name: "Mall: gift", paymentMethod: "m_1", price_amount: 80, total: 80 },
  ],
};

const getColumns = (more?: { canViewCommissionValues: boolean; hideContacts: boolean }) =>
  getPaymentTableColumns({
    timeZone: "Asia/Kuala_Lumpur",
    currency: "myr",
    t: i18next.t,
    // No list of methods is passed, so "Mall: gift" comes from the payment line itself.
    nameMethod: (line) => namePaymentMethod(line, undefined, (key) => translateName(i18next.t, key)),
    ...more,
  });

// After the id come the cell, the file's text and the sort value. Commission is 2 + 3.5 = 5.5, as
// "Wash" has none; no line was paid with credit, so its 0 reads "-".
test.each([
  ["actualCreatedAt", "March 1, 2026, 12:30 am", "March 1, 2026, 12:30 am", PAYMENT.createdAt],
  ["totalSales", "$ 100.00", "100.00", 100],
  ["totalCollection", "$ 80.00", "80.00", 80],
  ["items", "Cut,Wash", "Cut, Wash", "Cut,Wash"],
  ["members", "Ann, Cy Lim", "Ann,Cy Lim", "Ann, Cy Lim"],
  [
    "paymentMethods",
    "Profile balance, Mall: gift",
    "Profile balance, Mall: gift",
    "Profile balance, Mall: gift",
  ],
  ["paymentLocation", "In store", "IN_STORE", "In store"],
  ["topUpAmount", "0.00", "0.00", 0],
  ["balanceUsed", "$ 20.00", "$ 20.00", 20],
  ["creditUsed", "-", "-", 0],
  ["hasPackageRedemption", "Yes", "Yes", "Yes"],
  ["totalCommission", "$ 5.50", "5.50", 5.5],
])("%s shows %j, exports %j and sorts by %j", (id, ...expected) => {
  const column = getColumns().find((candidate) => candidate.id === id);
  // `value` is left undefined, so the cells must get by with `item`.
  const shown = column?.cell?.({ item: PAYMENT, value: undefined, rowKey: "", rowIndex: 0, column });
  expect([shown, column?.meta?.exportCell?.(PAYMENT), column?.accessorFn?.(PAYMENT, 0)]).toEqual(expected);
});

test("what a payment moved is in the file, and what a void gave back is not", () => {
  const topUp = { name: "BalanceTopUp", classification: "Topup", totalExcludingTax: 140.5 } as const;
  const payment: Payment = { ...PAYMENT, items: [...(PAYMENT.items ?? []), topUp] };
  const moved = ["topUpAmount", "balanceUsed", "totalCommission"];
  const write = (status: Payment["status"]) =>
    moved.map((id) =>
      getColumns()
        .find((column) => column.id === id)
        ?.meta?.exportCell?.({ ...payment, status }),
    );
  // With items present, a void's top-up is written as "0.00", while the other two columns leave a
  // zero out and read "-".
  expect([write("PAID"), write("CANCELLED")]).toEqual([
    ["140.50", "$ 20.00", "5.50"],
    ["0.00", "-", "-"],
  ]);
});

test("commission and phone numbers stay out of the file of those who may not see them", () => {
  const columns = getColumns({ canViewCommissionValues: false, hideContacts: true });
  // The columns built with defaults, less those still there under the restrictions, are the ones
  // held back.
  const hidden = getColumns().filter(({ id }) => !columns.some((column) => column.id === id));
  expect(hidden.map(({ id }) => id)).toEqual(["totalCommission"]);
  const row = columns.map(({ meta }) => meta?.exportCell?.(PAYMENT));
  expect(row).toContain("*******6789");
  // Joining the whole row catches a commission or the start of the phone number in whichever
  // column it turns up.
  expect(row.join()).not.toMatch(/5\.50|6012/);
});
