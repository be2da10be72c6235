import { afterAll, expect, test } from "vitest";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { FinanceService, PaymentWrite } from "../../contracts/services/FinanceService.ts";
import { listOpenParts } from "../../rules/visitParts.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { DAY, dayOf, timeOn } from "../seed/localTime.ts";
import { savedCartsOf } from "../services/savedCartCalls.ts";
import { shelfOf } from "../shelfOf.ts";
import { describeProductStock } from "../snapshots/describeProductStock.ts";
import { decidePayment } from "./writePayment.ts";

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

const findBookings = (staffId: string) =>
  shelfOf(store, "bookings")
    .list(businessId, { newestFirst: true })
    .filter(
      ({ staffIds, payments, type }) =>
        staffIds?.includes(staffId) && !payments?.length && type === "Appointment",
    );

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
    paymentMode: "MIXED",
    paymentModes: ["PROFILE_CREDIT", "REWARD_PTS", "CASH", "CARD"],
    audit: [{ updatedBy: "priya", changes: [{ attr: "note", new: "By card" }, { attr: "paymentMode" }] }],
  });
  expect(readCustomer()).toMatchObject({ balance: 100, rewardPts: 36, totalSpentLifeTime: 630 });

  expect((await write("owner", payment.paymentId, "DELETE", payment)).response.status).toBe(409);
  for (const _time of [1, 2]) await write("cashier", payment.paymentId, "VOID", payment);
  expect(shelfOf(store, "payments").get(businessId, payment.paymentId)?.audit).toHaveLength(2);
  expect(readCustomer()).toMatchObject({ ...before, lastPaymentDate: expect.any(Number) });
  expect(readStock()).toBe(stock);
  expect((await write("owner", payment.paymentId, "DELETE", payment)).response.status).toBe(200);
  expect(shelfOf(store, "payments").get(businessId, payment.paymentId)).toBeUndefined();
});

test("nothing is sold for no points or with credit that would be lost, and what was stays editable", async () => {
  const spa = { id: "hair-8", classification: "Service", name: "Hair spa", unitPrice: 118 } as const;
  const sale: Payment = { ...SALE, payments: [], items: [{ ...spa, purposeId: "reward-pts-redemption" }] };
  const topUp = { type: "Topup" as const, id: "", count: 1, unit_p_amount: 100 };
  shelfOf(store, "packages").put(businessId, "mixed", { packageId: "mixed", type: "bundle", items: [topUp] });
  const mixed = { id: "mixed", classification: "Package" as const, quantity: 1 };
  for (const items of [sale.items, [mixed]]) {
    expect((await write("cashier", "create", "CREATE", { ...sale, items })).response.status).toBe(409);
  }

  const old = { ...sale, status: "PAID" as const, paymentId: `${businessId}|1` };
  shelfOf(store, "payments").put(businessId, old.paymentId, old, 1);
  for (const operation of ["EDIT", "VOID"] as const) {
    expect((await write("cashier", old.paymentId, operation, old)).response.status).toBe(200);
  }
});

test("an edit names the one method that is left", async () => {
  const cash = { id: "CASH", paymentMethod: "CASH", total: 200, type: "PARTIAL" as const };
  const sale = { ...SALE, items: [], paymentMode: "MIXED", payments: [cash] };
  const { payment = SALE } = (await write("cashier", "create", "CREATE", sale)).data ?? {};
  const payments = [{ ...cash, paymentMethod: "CARD" }];
  expect(
    (await write("cashier", payment.paymentId, "EDIT", { ...payment, payments })).data?.payment,
  ).toMatchObject({
    paymentMode: "CARD",
    paymentModes: ["CARD"],
    audit: [{ changes: [{ attr: "paymentMode", old: "CASH", new: "CARD" }] }],
  });
  await write("cashier", payment.paymentId, "VOID", payment);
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

test("a booking knows its deposit, which comes off one paid bill at a time, and can be voided only while unused", async () => {
  const { bookingId = "" } = findBookings("hafiz")[0] ?? SALE;
  const paid = { paymentMode: "CARD", totalIncludingTax: 30, items: [], payments: [] };
  const deposit: Payment = { ...SALE, ...paid, bookingId, purpose: "DEPOSIT" };
  const { data } = await write("stylist", "create", "CREATE", deposit);
  expect(readCustomer()?.totalSpentLifeTime).toBe(530);
  const readLinks = () =>
    shelfOf(store, "bookings")
      .get(businessId, bookingId)
      ?.payments?.map(({ purpose }) => purpose);

  const depositId = data?.payment.paymentId ?? "";
  const sale: Payment = { ...deposit, purpose: "GENERAL" };
  const sell = (more: Partial<Payment> = {}) =>
    write("cashier", "create", "CREATE", { ...sale, previousPayments: [{ id: depositId }], ...more });
  expect((await sell({ previousPayments: [] })).error?.message).toMatch(/not on the bill yet/);
  const takenOff = await sell({ previousPayments: [], knownPaymentIds: [depositId] });
  await write("cashier", takenOff.data?.payment.paymentId ?? "", "VOID", sale);
  for (const earlier of [[undefined], [undefined, undefined]]) {
    const [first, second] = [await sell(), await sell()];
    expect([first.response.status, second.response.status]).toEqual([200, 409]);
    expect(readLinks()).toEqual(["DEPOSIT", ...earlier, "GENERAL"]);
    expect((await write("cashier", depositId, "VOID", deposit)).response.status).toBe(409);
    await write("cashier", first.data?.payment.paymentId ?? "", "VOID", sale);
  }
  await write("cashier", depositId, "VOID", deposit);
  expect((await sell()).response.status).toBe(409);
  expect(readLinks()).toEqual([undefined, undefined, undefined, undefined]);
});

test("whoever may not sell takes a deposit from what its customer holds, and nothing else", async () => {
  const booking = findBookings("hafiz")[2];
  const { bookingId = "", customers: [guest] = [] } = booking ?? {};
  const customers = shelfOf(store, "customers");
  const guestId = guest?.customerId ?? "";
  customers.put(businessId, guestId, { customerId: guestId, credit: 80, balance: 0 });
  const line = (total: number, paymentMethod = "PROFILE_CREDIT") => ({
    id: paymentMethod,
    paymentMethod,
    total,
  });
  const pay = (payments: Payment["payments"], more: Partial<Payment> = {}) =>
    write("stylist", "create", "CREATE", {
      ...SALE,
      ...{ bookingId, customerId: guestId, purpose: "DEPOSIT", items: [], totalPayableAmount: 50 },
      payments,
      ...more,
    });
  const refused = [
    pay([line(50)], { customerId }),
    pay([line(30)]),
    pay([line(70), line(-20, "PROFILE_BALANCE")]),
    pay([line(50, "REWARD_PTS")]),
  ];
  expect((await Promise.all(refused)).map(({ response }) => response.status)).toEqual([403, 403, 403, 403]);
  const { payment = SALE } = (await pay([line(50)])).data ?? {};
  expect(customers.get(businessId, guestId)?.credit).toBe(30);
  expect((await pay([line(50)])).response.status).toBe(409);
  await write("owner", payment.paymentId, "VOID", payment);
  expect(customers.get(businessId, guestId)?.credit).toBe(80);
});

test("a price below 0 lowers the bill or takes goods back, and hands out nothing once more", async () => {
  const sell = (item: PaymentItem) =>
    write("cashier", "create", "CREATE", {
      ...SALE,
      customerId: undefined,
      items: [{ quantity: 1, rewardPtsCollectedPerItem: -10, ...item, unitPrice: -10 }],
      payments: [],
    });
  const stock = readStock();
  const countOut = () =>
    describeProductStock(store, businessId, Date.now() / 1000).data?.find(
      (row) => row.productId === productId,
    )?.totalOutStock ?? 0;
  const before = countOut();
  expect((await sell({ id: "wait", classification: "Service" })).response.status).toBe(200);
  const { payment = SALE } = (await sell({ id: productId, classification: "Product" })).data ?? {};
  expect([readStock(), countOut()]).toEqual([stock + 1, before - 1]);
  await write("cashier", payment.paymentId, "VOID", payment);
  expect([readStock(), countOut()]).toEqual([stock, before]);
  const took = {
    resourceCategory: "productStockCount",
    resourceId: productId,
    oldValue: 5,
    newValue: 4,
  } as const;
  const earlier = { ...payment, paymentId: `${businessId}|2`, status: "PAID" } as const;
  shelfOf(store, "payments").put(businessId, earlier.paymentId, { ...earlier, resourceChanges: [took] }, 2);
  await write("cashier", earlier.paymentId, "VOID", payment);
  expect(readStock()).toBe(stock + 1);

  const [sold] = shelfOf(store, "packages").list(businessId);
  const handedOut: PaymentItem[] = [
    { id: sold?.packageId, classification: "Package" },
    { id: "gift", classification: "Voucher", voucher: GIFT },
    { id: productId, classification: "Product", purposeId: "save-for-later" },
  ];
  for (const item of handedOut) expect((await sell(item)).error?.message).toMatch(/Void the sale/);
  expect((await sell({ id: "Topup", classification: "Topup" })).response.status).toBe(409);
});

test("a deposit that waits for approval counts once it is accepted, and never if it is rejected", () => {
  const [{ bookingId = "" } = SALE] = findBookings("weiling");
  const writer = { store, userId: "weiling", now: 1_780_000_000 };
  const before = readCustomer()?.totalSpentLifeTime ?? 0;
  const decide = (isAccepted: boolean) => {
    const paymentId = `${businessId}|${bookingId}${isAccepted}`;
    const pending = { ...SALE, paymentId, bookingId, status: "PENDING", purpose: "DEPOSIT" } as const;
    const deposit = { ...pending, paymentMode: "CARD", totalIncludingTax: 30, items: [], payments: [] };
    const { status } = decidePayment(writer, deposit, isAccepted);
    const links = shelfOf(store, "bookings").get(businessId, bookingId)?.payments;
    return [status, links?.at(-1)?.purpose, (readCustomer()?.totalSpentLifeTime ?? 0) - before];
  };
  expect(decide(false)).toEqual(["FAILED", undefined, 0]);
  expect(decide(true)).toEqual(["PAID", "DEPOSIT", 30]);
});

test("a sale of a booking that another till has sold meanwhile is refused, unless it is known there", async () => {
  const { bookingId } = findBookings("hafiz")[1] ?? SALE;
  const sell = (fields: Partial<Payment> = {}) =>
    write("cashier", "create", "CREATE", { ...SALE, items: [], payments: [], bookingId, ...fields });
  const { paymentId = "" } = (await sell()).data?.payment ?? {};
  const { response, error } = await sell();
  expect([response.status, error?.message]).toEqual([
    409,
    `This booking has been paid already, as payment ${paymentId.split("|")[1]}`,
  ]);
  const again = await sell({ knownPaymentIds: [paymentId] });
  expect(again.data?.payment).not.toHaveProperty("knownPaymentIds");
});

test("two tills may each sell a part of a booking that the other does not know, and no service once more", async () => {
  const bookingId = "of two friends";
  const cart = { items: [{ id: "facial" }, { id: "pedicure" }, { id: "pedicure" }] };
  const customers = [{ customerId }, { customerId: "friend" }];
  const booking = { businessId, branchId: "bangsar", bookingId, customers, cart };
  shelfOf(store, "bookings").put(businessId, bookingId, booking);
  const paid = { bookingId, payments: [], totalIncludingTax: 30 };
  const deposit = await write("cashier", "create", "CREATE", {
    ...SALE,
    ...paid,
    items: [],
    purpose: "DEPOSIT",
  });
  const previousPayments = [{ id: deposit.data?.payment.paymentId ?? "" }];
  const sell = async (ids: string[], more: Partial<Payment> = {}) => {
    const items = ids.map((id) => ({ id, classification: "Service", quantity: 1, unitPrice: 50 }) as const);
    return (await write("cashier", "create", "CREATE", { ...SALE, ...paid, items, ...more })).response.status;
  };
  expect(await sell(["facial"], { previousPayments })).toBe(200);
  expect([await sell(["pedicure", "mask"]), await sell(["facial", "pedicure"])]).toEqual([200, 409]);
  // The second one is her friend's.
  expect([await sell(["pedicure"]), await sell(["pedicure"], { customerId: "friend" })]).toEqual([409, 200]);
  expect(await sell(["pedicure"], { customerId: "a third" })).toBe(409);
  // Nothing is left in whose place it could be.
  expect(await sell(["mask"])).toBe(409);

  // A guest who comes alone gets two receipts. What the first one leaves out is not paid by it.
  const visit = { ...booking, bookingId: "of one", customers: [{ customerId }] };
  shelfOf(store, "bookings").put(businessId, visit.bookingId, visit);
  const sellToHer = (...ids: string[]) => sell(ids, { bookingId: visit.bookingId });
  expect(await sellToHer("pedicure")).toBe(200);
  expect([await sellToHer("facial", "mask"), await sellToHer("facial")]).toEqual([200, 409]);
});

test("guests of a class each pay their own place at tills that do not know of each other, and none twice", async () => {
  const guests = ["anjali", "meena", "hana"].map((id) => ({ customerId: id }));
  const sellTo = async (bookingId: string, payer: string | undefined, quantity = 1) => {
    const items = [{ id: "yoga", classification: "Service", quantity, unitPrice: 50 } as const];
    const sale = { ...SALE, bookingId, customerId: payer, payments: [], items, totalIncludingTax: 50 };
    return (await write("cashier", "create", "CREATE", sale)).response.status;
  };
  const book = (bookingId: string, slotCount: number, customers = guests) => {
    const cart = { items: [{ id: "yoga", slotCount }] };
    const booking = { businessId, branchId: "bangsar", bookingId, customers, cart };
    shelfOf(store, "bookings").put(businessId, bookingId, booking);
    return bookingId;
  };
  for (const { customerId: id } of guests) {
    shelfOf(store, "customers").put(businessId, id, { customerId: id, customerName: id });
  }
  const lesson = book("class", 1);
  expect(await sellTo(lesson, "anjali")).toBe(200);
  expect([
    await sellTo(lesson, "anjali"),
    await sellTo(lesson, undefined),
    await sellTo(lesson, customerId),
  ]).toEqual([409, 409, 409]);
  expect([await sellTo(lesson, "meena", 3), await sellTo(lesson, "meena", 2)]).toEqual([409, 200]);
  // Her friend has paid for her.
  expect(await sellTo(lesson, "hana")).toBe(409);
  expect(shelfOf(store, "bookings").get(businessId, lesson)?.payments).toMatchObject([{}, { places: 2 }]);

  const course = book("course", 1);
  const later = { id: "yoga", classification: "Service", purposeId: "save-for-later", quantity: 5 } as const;
  const paid = { payments: [], totalIncludingTax: 250 };
  const sale = { ...SALE, ...paid, bookingId: course, customerId: "anjali", items: [later] };
  const { payment } = (await write("cashier", "create", "CREATE", sale)).data ?? {};
  expect([await sellTo(course, "meena", 2), await sellTo(course, "hana")]).toEqual([200, 200]);
  expect(shelfOf(store, "bookings").get(businessId, course)?.payments).toMatchObject([
    { id: payment?.paymentId, places: 0 },
    { places: 2 },
    { places: 1 },
  ]);

  const massage = book("massage", 2, guests.slice(0, 2));
  expect([await sellTo(massage, "anjali"), await sellTo(massage, "meena")]).toEqual([200, 409]);
});

test("in a class, a guest's payment pays for nobody else once she has left, and for her again when she is back", async () => {
  let bookingId = "class that changes";
  const place = { businessId, branchId: "bangsar" };
  const meet = async (ids: string[], slotCount = 1) => {
    const customers = ids.map((id) => ({ customerId: id, name: id }));
    const cart = { items: [{ id: "yoga", slotCount }] };
    const data = { bookingId, startTime: 1_780_000_000, endTime: 1_780_003_600, customers, cart };
    const { response } = await openClient<BookingsService>(platform, "bookings", "owner").PUT(
      "/b/{businessId}/branch/{branchId}/bookings",
      { params: { path: place }, body: { data, options: { operation: "UPDATE", bypassWarning: true } } },
    );
    expect(response.status).toBe(200);
  };
  const listUnpaid = () => {
    const booking = shelfOf(store, "bookings").get(businessId, bookingId);
    return booking && listOpenParts(booking).map(({ guests }) => guests[0]?.customerId);
  };
  const sellTo = async (payer: string, quantity: number, ...knownPaymentIds: string[]) => {
    const items = [{ id: "yoga", classification: "Service", quantity, unitPrice: 50 } as const];
    const paid = { payments: [], totalIncludingTax: 50, knownPaymentIds };
    const sale = { ...SALE, ...paid, bookingId, customerId: payer, items };
    return (await write("cashier", "create", "CREATE", sale)).data?.payment ?? SALE;
  };
  for (const id of ["gita", "hana", "ines"]) {
    shelfOf(store, "customers").put(businessId, id, { customerId: id, customerName: id });
  }
  shelfOf(store, "bookings").put(businessId, bookingId, { ...place, bookingId });

  // She is the first who has booked it.
  await meet(["gita"]);
  const sales = [await sellTo("gita", 1)];
  await meet(["gita", "hana", "ines", "joy"]);
  sales.push(await sellTo("hana", 2));
  await meet(["ines", "joy"]);
  for (const sale of sales) await write("cashier", sale.paymentId, "EDIT", { ...sale, note: "Has left" });
  expect(listUnpaid()).toEqual(["joy"]);
  // Neither till has heard of Gita's, and one still shows her own bill.
  expect(await sellTo("gita", 1, sales[1]?.paymentId ?? "")).toBe(SALE);
  sales.push(await sellTo("ines", 1, sales[1]?.paymentId ?? ""));
  await meet(["hana", "gita", "ines", "joy"]);
  expect(listUnpaid()).toEqual([]);
  await meet(["ines"]);
  expect(listUnpaid()).toEqual([]);

  // One sale pays for a massage for two, whoever comes.
  await meet(["ines", "joy"], 2);
  await meet(["joy"], 2);
  expect(listUnpaid()).toEqual([]);

  // Gita pays for two friends who are not on the visit yet, for one of them on a bill of its own.
  bookingId = "class of two";
  shelfOf(store, "bookings").put(businessId, bookingId, { ...place, bookingId });
  await meet(["gita"]);
  const { paymentId } = await sellTo("gita", 2);
  await sellTo("gita", 1, paymentId);
  for (const guests of [["gita", "hana"], ["gita"], ["gita", "hana", "ines"]]) await meet(guests);
  expect(listUnpaid()).toEqual([]);
});

test("a payment is written and sent by those who may", async () => {
  const { data } = await write("cashier", "create", "CREATE", { ...SALE, memberIds: ["hafiz"] });
  const paymentId = data?.payment.paymentId ?? "";
  const [{ bookingId } = SALE] = findBookings("hafiz");
  const [foreign] = findBookings("weiling");
  const deposit: Payment = { ...SALE, bookingId, purpose: "DEPOSIT", items: [], payments: [] };
  const toLose = { totalIncludingTax: -500, totalPayableAmount: -500 };
  expect((await write("stylist", "create", "CREATE", { ...deposit, ...toLose })).response.status).toBe(400);
  const topUp = { id: "Topup", classification: "Topup", purposeId: "top-up", unitPrice: 5000 } as const;
  const refusals = [
    write("stylist", "create", "CREATE", SALE),
    write("stylist", "create", "CREATE", { ...SALE, bookingId }),
    write("stylist", "create", "CREATE", { ...deposit, items: [topUp] }),
    write("stylist", "create", "CREATE", { ...deposit, bookingId: "x" }),
    write("stylist", "create", "CREATE", { ...deposit, bookingId: foreign?.bookingId }),
    write("stylist", "create", "CREATE", { ...deposit, branchId: "gurney" }),
    write("owner", "create", "CREATE", { ...deposit, branchId: "gurney" }),
    write("stylist", paymentId, "VOID", SALE),
    write("cashier", "create", "CREATE", { ...SALE, branchId: "gurney" }),
    write("cashier", paymentId, "DELETE", SALE),
    write("newcomer", "create", "CREATE", SALE),
  ];
  expect((await Promise.all(refusals)).map(({ response }) => response.status)).toEqual(
    refusals.map(() => 403),
  );

  const send = (emails: string) =>
    openClient<FinanceService>(platform, "finance", "cashier").POST(
      "/b/{businessId}/payment/{paymentId}/emailReceipt",
      { params: { path: { businessId, paymentId } }, body: { emails } },
    );
  expect((await send("nobody")).response.status).toBe(400);
  expect((await send("lina@example.com")).response.ok).toBe(true);
  expect(outbox.list("lina@example.com")).toHaveLength(1);
});

test("whoever may sell at a payment's branch gets its receipt and has it signed, and changes nothing else", async () => {
  const { payment = SALE } = (await write("cashier", "create", "CREATE", SALE)).data ?? {};
  const { paymentId } = payment;
  const signed = { customerSignature: "data:image/png,x", customerSignatureCreatedAt: 1_780_000_000 };
  const sign = (role: DemoRole) =>
    write(role, paymentId, "EDIT", { ...payment, ...signed, note: "Free", payments: [] });
  expect((await sign("stylist")).response.status).toBe(403);
  await sign("receptionist");
  const finance = openClient<FinanceService>(platform, "finance", "receptionist");
  const read = await finance.GET("/payments/{paymentId}", { params: { path: { paymentId } } });
  expect(read.data?.payment).toMatchObject({ ...signed, payments: SALE.payments });
  expect(read.data?.payment.note).toBeUndefined();
  expect((await write("receptionist", paymentId, "VOID", payment)).response.status).toBe(403);
});

test("a filter by id looks into what people see of it, without the business's half", async () => {
  const finance = openClient<FinanceService>(platform, "finance", "owner");
  const search = (key: string, value: string) => ({
    body: { businessId, branchId: "bangsar", filters: [{ key, operator: ":" as const, value }] },
  });
  const count = async (value: string) => [
    (await finance.POST("/payments", search("paymentId", value))).data?.totalCount,
    (await finance.POST("/quotations", search("quotationId", value))).data?.totalCount,
  ];
  expect(await count("melati")).toEqual([0, 0]);
  expect(await count("1")).toEqual([expect.toSatisfy(Boolean), expect.toSatisfy(Boolean)]);
});

test.each<[string, object]>([
  ["the bill's total", { totalIncludingTax: "abc" }],
  ["a line", { payments: [{ id: "CASH", paymentMethod: "CASH", total: "100" }] }],
  ["a commission", { items: [{ id: "cut", commission: { sales: { membersComms: { hafiz: "abc" } } } }] }],
])("%s that is no number is refused to everybody", async (_name, fields) => {
  for (const role of ["owner", "cashier", "stylist"] as const) {
    expect((await write(role, "create", "CREATE", { ...SALE, ...fields })).response.status).toBe(400);
  }
  const { payment = SALE } = (await write("owner", "create", "CREATE", SALE)).data ?? {};
  const edit = await write("owner", payment.paymentId, "EDIT", { ...payment, ...fields });
  expect(edit.response.status).toBe(400);
  await write("owner", payment.paymentId, "VOID", payment);
});

const held = (customerCreditId: string, count: number, expiredAt: number): CustomerCredit => ({
  customerCreditId,
  packageName: customerCreditId,
  expiredAt,
  hasExpiryDate: expiredAt > 0,
  items: [{ id: "cut", name: "Cut", count, ori_count: count }],
});
const GIFT: Voucher = {
  voucherId: "gift",
  name: "Two free",
  type: "complimentary-item",
  discountOfferQuantity: 2,
};

function addHolder(holderId: string) {
  const now = Math.floor(Date.now() / 1000);
  const customers = shelfOf(store, "customers");
  customers.put(businessId, holderId, {
    customerId: holderId,
    credit: 10,
    rewardPts: 100,
    credits: [
      held("never", 2, 0),
      held("expired", 2, now - 2 * DAY),
      held("late", 2, now + 9000),
      held("soon", 2, now + 900),
    ],
    vouchers: [{ customerVoucherId: "v1", voucher: GIFT, count: 1, ori_count: 1 }],
  });
  return {
    read: () => customers.get(businessId, holderId),
    sell: (more: Partial<Payment>) =>
      write("cashier", "create", "CREATE", {
        ...SALE,
        customerId: holderId,
        items: [],
        payments: [],
        ...more,
      }),
  };
}
const redeem = (quantity: number, redeemPackageId?: string) =>
  ({
    id: "cut",
    name: "Cut",
    classification: "Service",
    purposeId: "package",
    quantity,
    redeemPackageId,
  }) as const;
const freeUnit = { customerVoucherId: "v1", cartItemId: "entry" };

test("a sale redeems, keeps for later, and counts and gives vouchers; its void undoes all of it", async () => {
  const { read, sell } = addHolder("holder");
  const counts = () =>
    Object.fromEntries(read()?.credits?.map((c) => [c.customerCreditId, c.items?.[0]?.count]) ?? []);
  const [before, stock] = [counts(), readStock()];
  const { data } = await sell({
    items: [
      redeem(4),
      redeem(1, "soon"),
      { id: productId, classification: "Product", purposeId: "save-for-later", quantity: 3 },
      {
        id: "gift",
        classification: "Voucher",
        purposeId: "save-voucher-for-later",
        quantity: 2,
        voucher: GIFT,
      },
      {
        id: productId,
        quantity: 1,
        isAutoAddedComplimentaryItem: true,
        discounts: [{ customerVoucherId: "v1" }],
      },
    ],
    billWideDiscounts: [freeUnit],
  });
  const { payment } = data ?? { payment: SALE };
  const { paymentId } = payment;
  expect(payment.version).toBe(5.1);
  expect(counts()).toEqual({ soon: 0, late: 0, never: 1, expired: 2, DEFAULT: 3 });
  expect(read()?.vouchers).toMatchObject([
    { count: 0, status: "redeemed", history: [{ action: "redemption", paymentId }] },
    { count: 2, paymentId },
  ]);
  expect(read()?.history?.[0]).toMatchObject({
    eventType: "pos-checkout",
    categories: ["packages", "vouchers"],
  });
  expect(readStock()).toBe(stock - 1);

  await write("cashier", paymentId, "VOID", payment);
  expect([counts(), readStock()]).toEqual([before, stock]);
  expect(read()?.vouchers).toMatchObject([{ count: 1, status: "active" }]);
  expect(read()?.credits?.at(-1)).toMatchObject({
    isFullyRedeemed: false,
    history: [
      { action: "redemption", paymentId, items: [{ old_count: 2, new_count: 0 }] },
      { action: "refund", paymentId, items: [{ old_count: 0, new_count: 2 }] },
    ],
  });
});

test.each<[string, Partial<Payment>]>([
  ["units", { items: [redeem(9)] }],
  ["units of the named package", { items: [redeem(3, "soon")] }],
  ["uses", { billWideDiscounts: [freeUnit, freeUnit, freeUnit] }],
  ["credit", { payments: [{ id: "credit", paymentMethod: "PROFILE_CREDIT", total: 10.01 }] }],
  [
    "of an unknown credit",
    { payments: [{ id: "c", paymentMethod: "PROFILE_CREDIT", total: 1, redeemCreditId: "x" }] },
  ],
  [
    "points, though it earns them",
    {
      items: [{ id: "cut", quantity: 1, rewardPtsCollectedPerItem: 500 }],
      payments: [{ id: "REWARD_PTS", paymentMethod: "REWARD_PTS", total: 5, rewardPtsRedempted: 101 }],
    },
  ],
])("a sale that takes more %s than are held is refused whole", async (name, sale) => {
  const { read, sell } = addHolder(name);
  const before = read();
  expect((await sell(sale)).response.status).toBe(409);
  expect(read()).toEqual(before);
});

test("vouchers and credit pay until the end of their last day, and units of a bundle longer", async () => {
  const { read, sell } = addHolder("late comer");
  const now = Math.floor(Date.now() / 1000);
  const money = { creditBalance: 50, originalCreditBalance: 50 };
  const voucher = { voucher: GIFT, count: 1, ori_count: 1 };
  shelfOf(store, "customers").put(businessId, "late comer", {
    ...read(),
    customerId: "late comer",
    credits: [
      held("over", 1, now - 2 * DAY),
      { ...money, customerCreditId: "spoilt", expiredAt: now - 2 * DAY },
      { ...money, customerCreditId: "fresh", expiredAt: now },
    ],
    vouchers: [
      { ...voucher, customerVoucherId: "spoilt", expiredAt: now - 2 * DAY },
      { ...voucher, customerVoucherId: "unripe", purchasedAt: now - DAY, validFrom: now + 60 },
      { ...voucher, customerVoucherId: "fresh", purchasedAt: now, expiredAt: now },
    ],
  });
  const pay = async (sale: Partial<Payment>) => (await sell(sale)).error?.message;
  const payByVoucher = (customerVoucherId: string) => pay({ billWideDiscounts: [{ customerVoucherId }] });
  const payByCredit = (redeemCreditId: string) =>
    pay({ payments: [{ id: "1", paymentMethod: "PROFILE_CREDIT", total: 1, redeemCreditId }] });
  expect(await payByVoucher("spoilt")).toBe("The customer's voucher has expired");
  expect(await payByVoucher("unripe")).toBe("The customer's voucher is not valid yet");
  expect(await payByCredit("spoilt")).toBe("The customer's credit has expired");
  expect([await payByVoucher("fresh"), await payByCredit("fresh")]).toEqual([undefined, undefined]);
  expect(await pay({ items: [redeem(1, "over")] })).toBeUndefined();
});

test("packages of any validity are granted, and credit without an expiry of its own joins the default credit", async () => {
  const packages = shelfOf(store, "packages");
  packages.put(businessId, "weeks", {
    packageId: "weeks",
    type: "bundle",
    validityDuration: "P2W",
    items: [{ id: "cut", type: "Service", count: 1 }],
  });
  packages.put(businessId, "plain", { packageId: "plain", type: "credit" });
  const { read, sell } = addHolder("buyer");
  const items = [
    { id: "weeks", classification: "Package" as const, quantity: 1 },
    { id: "plain", classification: "Package" as const, quantity: 2, topUpValue: 70 },
  ];
  const { payment, customerCredits } = (await sell({ items, createdAt: 1_780_000_000 })).data ?? {
    payment: SALE,
  };
  expect(customerCredits).toMatchObject([{ expiredAt: 1_780_000_000 + 14 * 86_400 }]);
  expect(read()?.credit).toBe(150);
  await write("cashier", payment.paymentId, "VOID", payment);
  expect(read()?.credit).toBe(10);
});

test("money that is spent takes none of the services that an earlier package holds beside it", async () => {
  const { read, sell } = addHolder("mixed");
  const items: CustomerCredit["items"] = [
    { id: "", type: "Topup", count: 1, ori_count: 1 },
    { id: "cut", type: "Service", count: 3, ori_count: 5 },
  ];
  const credit = { customerCreditId: "mixed", items, creditBalance: 50, originalCreditBalance: 50 };
  shelfOf(store, "customers").put(businessId, "mixed", { customerId: "mixed", credits: [credit] });
  const pay = (total: number) =>
    sell({ payments: [{ id: "1", paymentMethod: "PROFILE_CREDIT", total, redeemCreditId: "mixed" }] });
  const readCounts = () => read()?.credits?.[0]?.items?.map(({ count }) => count);
  await pay(20);
  expect(readCounts()).toEqual([1, 3]);
  const { payment = SALE } = (await pay(30)).data ?? {};
  expect(readCounts()).toEqual([0, 3]);
  expect(read()?.credits?.[0]?.status).toBe("active");
  expect(payment.customerMembershipSnapshot?.activePackages).toHaveLength(1);
  await write("cashier", payment.paymentId, "VOID", payment);
  expect(readCounts()).toEqual([1, 3]);
});

test("a voucher with a delay of 7 days counts from the morning of the eighth", async () => {
  const { read, sell } = addHolder("early bird");
  const validity = { type: "relative", activationDelay: "P7D" } as const;
  await sell({ items: [{ id: "later", classification: "Voucher", voucher: { ...GIFT, validity } }] });
  const { purchasedAt = 0, validFrom } = read()?.vouchers?.at(-1) ?? {};
  expect(validFrom).toBe(timeOn(dayOf(purchasedAt) + 7));
});

test("credit that was bought and spent leaves none behind when both payments are voided", async () => {
  shelfOf(store, "packages").put(businessId, "kept-apart", {
    packageId: "kept-apart",
    type: "credit",
    trackCreditExpiry: true,
    items: [{ id: "", type: "Topup", count: 1, unit_p_amount: 500 }],
  });
  const { read, sell } = addHolder("spender");
  const bought = (await sell({ items: [{ id: "kept-apart", classification: "Package" }] })).data;
  const redeemCreditId = bought?.customerCredits?.[0]?.customerCreditId;
  expect(bought?.payment.resourceChanges).toMatchObject([
    { resourceCategory: "customerPackage", action: "add" },
    { resourceCategory: "customerCredit", resourceId: redeemCreditId, oldValue: 0, newValue: 500 },
  ]);
  const payments = [{ id: "1", paymentMethod: "PROFILE_CREDIT", total: 100, redeemCreditId }];
  const spent = (await sell({ items: [], payments })).data;
  expect(spent?.customerCredits).toMatchObject([
    {
      creditBalance: 400,
      history: [
        { action: "create" },
        { action: "redemption", old_balance: 500, new_balance: 400, paymentId: spent?.payment.paymentId },
      ],
    },
  ]);
  const voidSale = (written = bought) => write("cashier", written?.payment.paymentId ?? "", "VOID", SALE);
  expect((await voidSale()).response.status).toBe(409);
  for (const written of [spent, bought]) expect((await voidSale(written)).response.ok).toBe(true);
  expect(read()?.credit).toBe(10);
});

test("a cart is recorded once, and leaves the saved carts", async () => {
  const [saved] = savedCartsOf(store).list(`${businessId}|bangsar`);
  const { read, sell } = addHolder("once");
  const sale = { cartId: saved?.cartId ?? "none saved", items: [redeem(1, "soon")] };
  expect(savedCartsOf(store).get(`${businessId}|bangsar`, sale.cartId)).toBeDefined();
  const [first, again] = [await sell(sale), await sell(sale)];
  expect(again.data?.payment).toEqual(first.data?.payment);
  expect((await sell({ ...sale, note: "From the other till" })).response.status).toBe(409);
  expect(read()?.credits?.at(-1)?.items).toMatchObject([{ count: 1 }]);
  expect(savedCartsOf(store).get(`${businessId}|bangsar`, sale.cartId)).toBeUndefined();
});
