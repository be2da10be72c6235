import { afterAll, expect, test } from "vitest";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { FinanceService, PaymentWrite } from "../../contracts/services/FinanceService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
const { store, outbox } = platform;
afterAll(() => platform.close());

const businessId = "seri-melati";
const customerId = "payer";
shelfOf(store, "customers").put(businessId, customerId, {
  customerId,
  customerName: "Lina Chong",
  balance: 100,
  rewardPts: 40,
  totalSpentLifeTime: 500,
  credits: [
    { customerCreditId: "c1", packageName: "RM 500 credit", creditBalance: 300, originalCreditBalance: 500 },
  ],
});
const readCustomer = () => shelfOf(store, "customers").get(businessId, customerId);
const [product] = shelfOf(store, "products").list(businessId);
const productId = product?.productId ?? "";
const readStock = () => shelfOf(store, "products").get(businessId, productId)?.stk_totalAmount ?? 0;

const write = (
  role: DemoRole,
  paymentId: string,
  operation: PaymentWrite["options"]["operation"],
  data: Payment,
) =>
  openClient<FinanceService>(platform, "finance", role).PUT("/payments/{paymentId}", {
    params: { path: { paymentId } },
    body: { data, options: { operation } },
  });

const SALE: Payment = {
  paymentId: "create",
  businessId,
  branchId: "bangsar",
  customerId,
  status: "PAID",
  purpose: "GENERAL",
  currency: "myr",
  totalPayableAmount: 200,
  items: [
    { id: productId, classification: "Product", quantity: 2, unitPrice: 50, rewardPtsCollectedPerItem: 3 },
    { id: "TopupCredit", classification: "TopupCredit", quantity: 1, unitPrice: 100 },
  ],
  payments: [
    { id: "PROFILE_BALANCE", paymentMethod: "PROFILE_BALANCE", total: 30.1 },
    { id: "PROFILE_CREDIT-c1", paymentMethod: "PROFILE_CREDIT", total: 50, redeemCreditId: "c1" },
    { id: "REWARD_PTS", paymentMethod: "REWARD_PTS", total: 20, rewardPtsRedempted: 10 },
    { id: "CASH", paymentMethod: "CASH", total: 99.9 },
  ],
};

test("a payment moves stored value and stock, an edit moves the difference, and a void gives all back", async () => {
  const before = readCustomer();
  const stock = readStock();
  const created = (await write("cashier", "create", "CREATE", SALE)).data;
  expect(created).toMatchObject({
    payment: { status: "PAID", customerMembershipSnapshot: { balanceToDate: 69.9 } },
    customer: { balance: 69.9, credit: 100, rewardPts: 36, totalSpentLifeTime: 599.9 },
    customerCredits: [{ customerCreditId: "c1", creditBalance: 250 }],
  });
  expect(readStock()).toBe(stock - 2);
  const payment = created?.payment ?? SALE;
  expect(payment.resourceChanges).toContainEqual(
    expect.objectContaining({ resourceCategory: "productStockCount", oldValue: stock, newValue: stock - 2 }),
  );

  const [, ...otherLines] = SALE.payments ?? [];
  const payments = [...otherLines, { id: "CARD", paymentMethod: "CARD", total: 30.1 }];
  const edit = { ...payment, payments, note: "By card", status: "PENDING" as const };
  const edited = (await write("cashier", payment.paymentId, "EDIT", edit)).data;
  expect(edited?.payment).toMatchObject({
    status: "PAID",
    audit: [{ updatedBy: "priya", changes: [{ attr: "note", new: "By card" }] }],
  });
  expect(readCustomer()).toMatchObject({ balance: 100, rewardPts: 36, totalSpentLifeTime: 630 });

  expect((await write("owner", payment.paymentId, "DELETE", payment)).response.status).toBe(409);
  for (const _time of [1, 2]) await write("cashier", payment.paymentId, "VOID", payment);
  expect(readCustomer()).toMatchObject({ ...before, lastPaymentDate: expect.any(Number) });
  expect(readStock()).toBe(stock);
  expect((await write("owner", payment.paymentId, "DELETE", payment)).response.status).toBe(200);
  expect(shelfOf(store, "payments").get(businessId, payment.paymentId)).toBeUndefined();
});

test("a package that is sold belongs to the customer until its payment is voided", async () => {
  const [sold] = shelfOf(store, "packages").list(businessId);
  const item = { id: sold?.packageId, classification: "Package" as const, quantity: 2 };
  const { data } = await write("cashier", "create", "CREATE", { ...SALE, items: [item], payments: [] });
  const { payment, customerCredits } = data ?? { payment: SALE };
  expect(customerCredits).toEqual([
    expect.objectContaining({ packageId: sold?.packageId, paymentId: payment.paymentId }),
    expect.objectContaining({ packageId: sold?.packageId, paymentId: payment.paymentId }),
  ]);
  expect(payment.resourceChanges).toMatchObject([{ action: "add" }, { action: "add" }]);
  await write("cashier", payment.paymentId, "VOID", payment);
  expect(readCustomer()?.credits).toHaveLength(1);
});

test("a booking knows the deposit that was taken for it", async () => {
  const [booking] = shelfOf(store, "bookings").list(businessId, { newestFirst: true, limit: 1 });
  const bookingId = booking?.bookingId ?? "";
  const deposit: Payment = { ...SALE, bookingId, purpose: "DEPOSIT", items: [], payments: [] };
  const { data } = await write("stylist", "create", "CREATE", deposit);
  expect(shelfOf(store, "bookings").get(businessId, bookingId)?.payments).toContainEqual(
    expect.objectContaining({ id: data?.payment.paymentId, purpose: "DEPOSIT" }),
  );
});

test("a payment is written and sent by those who may", async () => {
  const { data } = await write("cashier", "create", "CREATE", { ...SALE, memberIds: ["hafiz"] });
  const paymentId = data?.payment.paymentId ?? "";
  const refusals = [
    write("stylist", "create", "CREATE", SALE),
    write("stylist", paymentId, "VOID", SALE),
    write("cashier", paymentId, "DELETE", SALE),
    write("newcomer", "create", "CREATE", SALE),
  ];
  expect((await Promise.all(refusals)).map(({ response }) => response.status)).toEqual([403, 403, 403, 403]);

  const send = (emails: string) =>
    openClient<FinanceService>(platform, "finance", "cashier").POST(
      "/b/{businessId}/payment/{paymentId}/emailReceipt",
      { params: { path: { businessId, paymentId } }, body: { emails } },
    );
  expect((await send("nobody")).response.status).toBe(400);
  expect((await send("lina@example.com")).response.ok).toBe(true);
  expect(outbox.list("lina@example.com")).toHaveLength(1);
});
