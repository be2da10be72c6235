/*
 * Checks customer records and what hangs on them (notes, tags, vouchers, merges, visits) by
 * calling the services as different roles and then reading the store directly. The tests share one
 * platform, its seeded records and its clock, and what one test writes is still there for the
 * next. Expected numbers are therefore mostly worked out from the store at that moment, or concern
 * records the test has just made. Merges advance only when asked about, so the tests about them
 * either poll the job or move the clock.
 */
import { afterAll, expect, test } from "vitest";
import type { ListFilter, ListKey } from "../../contracts/lists.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import { MISC_CREDIT_ID } from "../../contracts/records/Redeemables.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { CatalogueService, CustomerNoteWrite } from "../../contracts/services/CatalogueService.ts";
import type { CombineCustomersRequest, CustomerCalls } from "../../contracts/services/CustomerCalls.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import type { CreditWrite, PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { listAssets, storeFile } from "../assets.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { discountsOf } from "../services/offerCalls.ts";
import { rewardProgramsOf } from "../services/patternCalls.ts";
import { shelfOf } from "../shelfOf.ts";
import { grantVoucher } from "./changeVouchers.ts";
import { joinCustomers } from "./joinCustomers.ts";
import { refreshLastBooking } from "./lastBooking.ts";

/**
 * Seconds added to the real clock. The test of an abandoned merge raises this and does not put it
 * back, so later tests take the present from platform.now() and not from Date.
 */
let passedSeconds = 0;
const platform = createPlatform({ now: () => Math.floor(Date.now() / 1000) + passedSeconds });
afterAll(() => platform.close());
/**
 * Writing through the shelf passes by the services' rights and checks. Tests use it to plant
 * records that a service would not make, such as one without a name or with a balance of its own.
 */
const customers = shelfOf(platform.store, "customers");

const businessId = "seri-melati";
const as = (role: DemoRole) => openClient<CustomerCalls>(platform, "business", role);
const promotions = (role: DemoRole) => openClient<PromotionsService>(platform, "promotions", role);
const catalogue = (role: DemoRole) => openClient<CatalogueService>(platform, "catalogue", role);

/**
 * The id "create" has the service choose one. A refused creation throws here, where the cause is
 * plain, and not later as a missing id.
 */
const create = async (role: DemoRole, fields: Partial<Customer>) => {
  const customer = { customerId: "create", businessId, ...fields };
  const { data } = await as(role).PUT("/customers", { body: { customer, operation: "create" } });
  if (!data) throw new Error("Not created");
  return data;
};
/**
 * The whole answer is returned, not just its data, because some tests look at the status of a
 * refusal.
 */
const update = (role: DemoRole, customer: Customer) =>
  as(role).PUT("/customers", { body: { customer: { businessId, ...customer }, operation: "update" } });
/**
 * A failed request gives a totalCount of -1, which cannot equal the length of a list, so it is not
 * mistaken for an empty result.
 */
const list = async (filters: ListFilter[], lastEvaluatedKey?: ListKey) => {
  const body = { businessId, filters, pagination: { pageSize: 50, lastEvaluatedKey } };
  const { data } = await as("owner").POST("/customers", { body });
  return data ?? { result: [], pagination: {}, totalCount: -1 };
};

test("customers come by name, page by page, whoever has none last", async () => {
  await create("owner", { customerName: "Émilie Zola" });
  // Planted in the store, so that at least one record without a name exists to be sorted last.
  customers.put(businessId, "nameless", { customerId: "nameless" });
  const names: (string | undefined)[] = [];
  // No key asks for the first page. Each answer's key is handed back for the next page, and an
  // answer without one ends the loop.
  let key: ListKey | undefined;
  do {
    const page = await list([], key);
    names.push(...page.result.map(({ customerName }) => customerName));
    key = page.pagination.lastEvaluatedKey;
  } while (key);
  // As many names as the total says: with a page skipped or served twice the two numbers would
  // differ.
  expect(names).toHaveLength((await list([])).totalCount);
  expect(names.at(-1)).toBeUndefined();
  // The last name is cut off because it is undefined. Names that begin with another character than
  // A to Z are left out of the comparison, "Émilie Zola" among them, which is why her presence is
  // checked separately below.
  const plain = names.slice(0, -1).filter((name = "") => /^[A-Z]/i.test(name));
  // Base sensitivity treats capitals and accents as equal, so "ann" and "Ann" may stand in either
  // order.
  const { compare } = new Intl.Collator("en", { sensitivity: "base" });
  expect(plain).toEqual(plain.toSorted((one = "", other = "") => compare(one, other)));
  expect(names).toContain("Émilie Zola");
});

// Each row pairs a filter with a plain function that should choose the same customers. The
// service's answer is compared with that function run over the whole shelf, so the seeded records
// can change without new numbers here.
test.each<[string, ListFilter, (customer: Customer) => boolean]>([
  [
    "a month finds its days",
    { key: "birthdayMonthDay", operator: "=", value: "03" },
    ({ birthdayMonthDay = "" }) => birthdayMonthDay.startsWith("03-"),
  ],
  ["debts", { key: "balance", operator: "<", value: 0 }, ({ balance = 0 }) => balance < 0],
  ["a tag", { key: "tags", operator: ":", value: "vip" }, ({ tags = [] }) => tags.includes("vip")],
  [
    "free text",
    { key: "freeTextSearch", operator: ":", value: "LIM" },
    ({ customerName, customerPhoneNo, customerEmail }) =>
      [customerName, customerPhoneNo, customerEmail].some((text) => text?.toLowerCase().includes("lim")),
  ],
])("filter: %s", async (_name, filter, fits) => {
  const expected = customers.list(businessId).filter(fits);
  const { totalCount, result } = await list([filter]);
  expect(totalCount).toBe(expected.length);
  // Without this, a filter that finds nothing would pass as soon as no seeded customer fitted
  // either.
  expect(totalCount).toBeGreaterThan(0);
  expect(result.every(fits)).toBe(true);
});

test("an update keeps what only the services change, and tells in the history what it did", async () => {
  // 16:00 UTC on 4 March is midnight on 5 March eight hours further east, hence the "03-05"
  // expected below. A day taken in UTC would give "03-04".
  const birthday = Date.UTC(1990, 2, 4, 16) / 1000;
  // The balance of 500 is sent on purpose: a new customer starts at 0 whatever the form says,
  // while the tag id "vip" is accepted and given its label.
  const made = await create("cashier", { customerName: "Ann", birthday, balance: 500, tags: ["vip"] });
  expect(made).toMatchObject({ balance: 0, birthdayMonthDay: "03-05", tagsFull: [{ label: "VIP" }] });
  const { customerId } = made;
  // The name is not sent and has to survive. The balance and the notes are sent and have to be
  // ignored, since they change through calls of their own.
  const { data } = await update("cashier", { customerId, note: "Late", balance: 99, notes: [{ text: "x" }] });
  expect(data).toMatchObject({ customerName: "Ann", note: "Late", balance: 0, notes: [] });
  // An array given to toMatchObject must match in length as well, so this also proves that
  // creating the customer left no entry and that the update made exactly one.
  expect(data?.history).toMatchObject([
    { eventType: "profile-update", source: { actorId: "priya" }, changes: [{ after: { value: "Late" } }] },
  ]);
  expect((await update("cashier", { customerId, customerName: " " })).response.status).toBe(400);
  const recent = await as("cashier").GET("/business/{businessId}/customers/recent", {
    params: { path: { businessId } },
  });
  expect(recent.data?.recentCustomers[0]).toMatchObject({ customerId, customerName: "Ann" });

  // A record without a name can still be updated as long as the request does not touch the name;
  // the blank name above was refused because it was sent.
  customers.put(businessId, "older", { customerId: "older" });
  expect((await update("cashier", { customerId: "older", note: "Tall" })).data).toMatchObject({
    note: "Tall",
  });
});

test("who may not see contacts cannot change them either, but may write down new ones", async () => {
  const customer = await create("receptionist", { customerName: "Bo", customerPhoneNo: "+60120000001" });
  // The form sends back the masked number it was shown. Storing that would destroy the real one,
  // so the stored number has to stay while the note from the same request goes through.
  const { data } = await update("receptionist", { ...customer, customerPhoneNo: "***0001", note: "Hi" });
  expect(data).toMatchObject({ customerPhoneNo: "+60120000001", note: "Hi" });
});

test("each call asks for its right", async () => {
  // Creating is allowed to this role, yet the first call below, an update by the same role, has to
  // be refused.
  const { customerId } = await create("stylist", { customerName: "By a stylist, for an appointment" });
  const remove = (role: DemoRole) =>
    as(role).DELETE("/customers/{customerId}", {
      params: { path: { customerId }, query: { businessId } },
    });
  const setBalance = (role: DemoRole) =>
    promotions(role).POST("/b/{businessId}/c/{customerId}/redeemables/credit", {
      params: { path: { businessId, customerId } },
      body: { options: { action: "set-balance" }, customer: { customerId, balance: 5 } },
    });
  const writeAttributes = (role: DemoRole) =>
    promotions(role).PUT("/business/{businessId}/customer-attribute-config", {
      params: { path: { businessId } },
      body: { customerAttributesConfig: [] },
    });
  // None of these may change anything, so they can run side by side, and the customer must still
  // be there for the deletion that follows. The last one asks an owner for the customers of a
  // business that is not theirs.
  const calls = [
    update("stylist", { customerId, note: "x" }),
    setBalance("stylist"),
    remove("cashier"),
    writeAttributes("branchAdmin"),
    as("newcomer").POST("/customers", { body: { businessId } }),
    as("owner").POST("/customers", { body: { businessId: "orvella" } }),
  ];
  expect((await Promise.all(calls)).map(({ response }) => response.status)).toEqual(Array(6).fill(403));
  expect((await remove("branchAdmin")).response.status).toBe(204);
  // With the right to delete, a second attempt finds nothing: 404 tells a missing customer from
  // the 403 of a missing right.
  expect((await remove("branchAdmin")).response.status).toBe(404);
});

test("a customer is deleted with what she can still use or owes only if that was said", async () => {
  // Three of ten are left, so this item still counts as something the customer can use.
  const spa = { id: "hair-8", name: "Hair spa", count: 3, ori_count: 10 };
  const pack = { customerCreditId: "c1", packageName: "10 hair spas", items: [spa] };
  const voucher = { voucherId: "v1", name: "25% off", type: "whole-bill-discount" } as const;
  const held = { customerVoucherId: "h1", voucher, count: 1, ori_count: 1 };
  // Every call works on a customer of its own. The record is then overwritten in the store,
  // because creation through the service would not accept a balance, and the error text is
  // returned, or undefined when the deletion went through.
  const remove = async (fields: Partial<Customer>, deleteRedeemables?: boolean) => {
    const { customerId } = await create("owner", { customerName: "Gita" });
    customers.put(businessId, customerId, { customerId, customerName: "Gita", ...fields });
    const { error, response } = await as("owner").DELETE("/customers/{customerId}", {
      params: { path: { customerId }, query: { businessId, deleteRedeemables } },
    });
    // Checks both directions at once: a refused deletion leaves the record, and an accepted one
    // removes it.
    expect(customers.get(businessId, customerId) === undefined).toBe(response.ok);
    // Formatted amounts contain non-breaking spaces, which would make the expected texts below
    // fail while looking the same.
    return error?.message?.replaceAll("\u{a0}", " ");
  };
  const rich = { balance: 200, credit: 250, credits: [pack], vouchers: [held] };
  expect(await remove(rich)).toBe(
    'Gita still has RM 200.00 of balance, RM 250.00 of credit, "10 hair spas", "25% off"',
  );
  expect(await remove(rich, true)).toBeUndefined();
  // Loose items have no package name, so each is listed under its own name. The manicure with a
  // count of 0 is used up and stays out of the message.
  const loose = { customerCreditId: MISC_CREDIT_ID, items: [spa, { ...spa, name: "Manicure", count: 0 }] };
  expect(await remove({ credits: [loose] })).toBe('Gita still has "Hair spa"');
  // A negative balance is a debt, told as a positive amount to pay and not as something the
  // customer has.
  expect(await remove({ balance: -200 })).toBe("Gita still has RM 200.00 to pay");
  expect(await remove({ balance: -200 }, true)).toBeUndefined();
  // None of this stands in the way of a deletion: reward points, a used-up package, a package that
  // ended two days ago (2 × 86,400 seconds), an empty credit for loose items and a voucher with no
  // uses left.
  const nothingLeft = {
    rewardPts: 5,
    credits: [
      { ...pack, items: [{ ...spa, count: 0 }] },
      { ...pack, expiredAt: platform.now() - 2 * 86_400 },
      { customerCreditId: MISC_CREDIT_ID, items: [] },
    ],
    vouchers: [{ ...held, count: 0 }],
  };
  expect(await remove(nothingLeft)).toBeUndefined();
});

test("a correction reaches all her visits, and nobody else's", async () => {
  const bookings = shelfOf(platform.store, "bookings");
  const made = await create("owner", { customerName: "Hana", customerPhoneNo: "+60120000201" });
  const { customerId } = made;
  const friend = { customerId: "friend", name: "Ida", phoneNo: "+60120000202" };
  const startTime = platform.now() - 7 * 86_400;
  // This guest carries the number under "phone", unlike the friend beside her. The correction is
  // expected to write it as phoneNo and leave no "phone" behind.
  const guest = { customerId, name: "Hana", phone: "+60120000201", tags: ["vip"] };
  const people = { customerIds: [customerId, "friend"], customers: [guest, friend] };
  // The start time is also given to the shelf as the time under which it files the booking.
  bookings.put(businessId, "past", { bookingId: "past", startTime, ...people }, startTime);
  // A function and not a value, because the booking is read again after each update.
  const readGuests = () => bookings.get(businessId, "past")?.customers;

  const birthday = Date.UTC(1990, 2, 4, 16) / 1000;
  const changes = { customerName: "Hannah", customerPhoneNo: "+60120000203", birthday };
  await update("owner", { ...made, ...changes });
  // The tags belong to the guest entry in the visit and have to survive, although the update is
  // about name, number and birthday.
  const changed = { customerId, name: "Hannah", phoneNo: "+60120000203", tags: ["vip"], birthday };
  // toEqual allows no additional fields with a value, so a leftover old number would fail, and so
  // would a change to the friend.
  expect(readGuests()).toEqual([{ ...changed, birthdayMonthDay: "03-05" }, friend]);
  // Null takes the number away, and the visit has to lose it too instead of keeping the last one
  // known.
  await update("owner", { ...made, ...changes, customerPhoneNo: null });
  expect(readGuests()?.[0]?.phoneNo).toBeUndefined();
});

/**
 * Asking is what moves the job on, so polling needs no waiting. The limit of nine answers ends the
 * loop for a job that fails or gets stuck, and the returned list then shows what happened.
 */
async function followCombining(jobId: string) {
  const statuses: unknown[] = [];
  while (statuses.at(-1) !== "completed" && statuses.length < 9) {
    const { data } = await as("cashier").GET("/business/{businessId}/customers/combine/{jobId}", {
      params: { path: { businessId, jobId } },
    });
    statuses.push(data?.status);
  }
  return statuses;
}

const startCombining = (body: CombineCustomersRequest) =>
  as("cashier").POST("/business/{businessId}/customers/combine", { params: { path: { businessId } }, body });

test("a merge moves everything to the main record, once", async () => {
  // Only customers with notes, credits and a payment are taken, so that the sums compared further
  // down are about something. The guard after it turns unsuitable seed data into a clear error.
  const [main, second, third] = customers
    .list(businessId, { newestFirst: true })
    .filter(({ notes, credits, lastPaymentDate }) => notes?.length && credits?.length && lastPaymentDate);
  if (!main || !second || !third) throw new Error("Not enough customers");
  const all = [main, second, third];
  const ids = all.map(({ customerId }) => customerId);
  // Counts payments and bookings for each of the three ids by asking the services as a page would.
  // Bookings are asked for branch by branch, so those three answers are added up first.
  const countActivity = async () => {
    const counts = ids.map(async (value) => {
      const filters = [{ key: "customerId", operator: "=" as const, value }];
      const payments = await openClient<FinanceService>(platform, "finance", "owner").POST("/payments", {
        body: { businessId, filters },
      });
      const branches = ["bangsar", "gurney", "terminal"].map((branchId) =>
        openClient<BookingsService>(platform, "bookings", "owner").POST(
          "/b/{businessId}/branch/{branchId}/bookings",
          { params: { path: { businessId, branchId } }, body: { businessId, filters } },
        ),
      );
      const bookings = (await Promise.all(branches)).map(({ data }) => data?.totalCount ?? 0);
      return (payments.data?.totalCount ?? 0) + bookings.reduce((sum, count) => sum + count);
    });
    return Promise.all(counts);
  };
  // Taken before the merge: afterwards the two secondary ids should lead to nothing, and the total
  // can no longer be split.
  const before = await countActivity();
  const picture = { businessId, content: "<svg/>", fileType: "image/svg+xml", at: 1 };
  // The file belongs to the third customer, one of those that disappear, and is looked for under
  // the main one at the end.
  storeFile(platform.store, { ...picture, filePurpose: "NoteImage", name: "hair.svg", customerId: ids[2] });
  const request = {
    mainCustomerId: main.customerId,
    secondaryCustomerIds: ids.slice(1),
    mainCustomerOverrides: { customerName: "All of them" },
  };
  // The same customers with another name. Asking again with the same customers continues the
  // running job, and the overrides sent last are the ones that count.
  const mistyped = { ...request, mainCustomerOverrides: { customerName: "Al of them" } };
  const jobId = (await startCombining(mistyped)).data?.jobId ?? "";
  // The first answer may have been lost on the way, and the name corrected since.
  expect((await startCombining(request)).data).toEqual({ jobId });
  // This request leaves out the second customer but shares the others with the running job. It is
  // a different merge of the same people, so it conflicts.
  expect((await startCombining({ ...request, secondaryCustomerIds: ids.slice(2) })).response.status).toBe(
    409,
  );

  // Progress grows by 40 with each question: 40, then 80, then capped at 100, where the merge
  // itself takes place.
  expect(await followCombining(jobId)).toEqual(["running", "running", "completed"]);

  const merged = customers.get(businessId, main.customerId);
  // Adds up a number over the three records as they were read before the merge, with a missing one
  // counting as 0.
  const sum = (read: (customer: Customer) => number | undefined) =>
    all.reduce((total, customer) => total + (read(customer) ?? 0), 0);
  expect(merged?.customerName).toBe("All of them");
  // Sums of decimal amounts can differ in their last digits depending on the order of adding,
  // hence toBeCloseTo.
  expect(merged?.balance).toBeCloseTo(sum(({ balance }) => balance));
  expect(merged?.credit).toBeCloseTo(sum(({ credit }) => credit));
  expect(merged?.notes).toHaveLength(sum(({ notes }) => notes?.length));
  // Notes are recognised by createdAt alone. Two customers may have notes from the same second,
  // and after the merge these must have been moved apart, or an edit could reach the wrong one.
  expect(new Set(merged?.notes?.map(({ createdAt }) => createdAt)).size).toBe(merged?.notes?.length);
  // The 1 is the entry for the merge itself, on top of the entries of all three.
  expect(merged?.history).toHaveLength(1 + sum(({ history }) => history?.length));
  expect(ids.map((id) => customers.get(businessId, id)?.customerId)).toEqual([
    main.customerId,
    undefined,
    undefined,
  ]);
  // Everything counted before now belongs to the main id. Nothing was lost on the way, and nothing
  // was counted twice.
  expect(await countActivity()).toEqual([before.reduce((total, count) => total + count), 0, 0]);
  const { assets } = listAssets({ store: platform.store, origin: "" }, businessId, {
    customerId: main.customerId,
    pagination: { pageSize: 100 },
  });
  expect(assets.map(({ assetId }) => assetId)).toContain("hair");

  // Somebody had the other customers on the screen all the while, and now books and sells.
  const customerId = ids[1] ?? "";
  const place = { businessId, branchId: "bangsar" };
  const startTime = platform.now();
  // The booking names both customers that are gone, each by the old id.
  const data = {
    startTime,
    endTime: startTime + 1800,
    customers: ids.slice(1).map((id) => ({ customerId: id })),
    customerIds: ids.slice(1),
  };
  const booked = await openClient<BookingsService>(platform, "bookings", "owner").PUT(
    "/b/{businessId}/branch/{branchId}/bookings",
    { params: { path: place }, body: { data, options: { operation: "ADD", bypassWarning: true } } },
  );
  // The sale names one of the gone customers, so the payment service has to find the one who
  // stayed as well.
  const sale = { ...place, paymentId: "create", status: "PAID", customerId, totalIncludingTax: 12 } as const;
  const sold = await openClient<FinanceService>(platform, "finance", "owner").PUT("/payments/{paymentId}", {
    params: { path: { paymentId: "create" } },
    body: { data: sale, options: { operation: "CREATE" } },
  });
  // One booking and one sale make 2. The booking counts once, though both of its guests stand for
  // the main customer.
  expect(await countActivity()).toEqual([before.reduce((total, count) => total + count) + 2, 0, 0]);
  // The name should appear once in the booking and once in the payment. A third match would mean
  // that the two old guests had become the same guest twice.
  expect(JSON.stringify([booked.data, sold.data?.payment]).match(/All of them/g)).toHaveLength(2);
});

test("a merge whose page was left goes on without it, under the name of whoever began it", async () => {
  const main = await create("owner", { customerName: "Mei Qin" });
  const { customerId: second } = await create("owner", { customerName: "Qin Mei" });
  const request = {
    mainCustomerId: main.customerId,
    secondaryCustomerIds: [second],
    mainCustomerOverrides: {},
  };
  const jobId = (await startCombining(request)).data?.jobId ?? "";
  // One question takes the job to 40 and sets the time from which it counts as left alone. Nobody
  // asks about it again until the end of the test.
  await as("cashier").GET("/business/{businessId}/customers/combine/{jobId}", {
    params: { path: { businessId, jobId } },
  });
  // Listing customers is the only thing done from here on, so the listing has to be what brings
  // the merge about.
  const listNames = async () => {
    const { result } = await list([{ key: "customerName", operator: ":", value: "qin" }]);
    return result.map(({ customerName }) => customerName);
  };
  // At 30 seconds the page could still be there, as hidden ones ask once a minute, and both
  // records have to remain.
  passedSeconds += 30;
  expect(await listNames()).toEqual(["Mei Qin", "Qin Mei"]);
  // Together with the first 30 this makes 60 seconds, the point at which a running job counts as
  // left.
  passedSeconds += 30;
  expect(await listNames()).toEqual(["Mei Qin"]);
  const [combined] = customers.get(businessId, main.customerId)?.history ?? [];
  // The list was asked for by the owner, yet the entry names the cashier, who started the merge.
  expect(combined).toMatchObject({ eventType: "customers-combine", source: { actorName: "Priya Nair" } });
  // A finished job answers at once and is not run again, so a single answer is enough.
  expect(await followCombining(jobId)).toEqual(["completed"]);
});

test("what a combined record does not show stays in its remarks, and contacts and signatures in its history", async () => {
  // These three build answers to custom fields. Each kind is combined differently: signatures go
  // to the history, texts to the remarks, and choices are united.
  const signature = (value: string) => ({ fieldType: "signature", label: "House rules", value }) as const;
  const allergy = (value: string) => ({ fieldType: "text", label: "Allergy", value }) as const;
  const choices = (...value: string[]) => ({ fieldType: "multiSelect", label: "Skin", value }) as const;
  // Each creation is awaited before the next begins. The records disagree on purpose, and the
  // first has gaps that another can fill: an empty e-mail, an empty answer "b" and a gender that
  // was not told.
  const [main, second, third] = [
    await create("owner", {
      customerName: "Mei",
      customerPhoneNo: "+60120000101",
      customerEmail: "",
      note: "VIP",
      gender: "preferNotToSay",
      reference: "A1",
      birthday: Date.UTC(1990, 4, 20, 16) / 1000,
      customAttributes: {
        "house-rules": signature("data:image/png;base64,AA"),
        a: allergy("Latex"),
        b: "",
        c: choices("Dry"),
      },
    }),
    await create("owner", {
      customerName: "Mei",
      customerPhoneNo: "+60120000102",
      customerEmail: "mei@mail.example",
      gender: "female",
      reference: "A2",
      birthday: Date.UTC(1990, 5, 20, 16) / 1000,
      note: "VIP",
      customAttributes: {
        "house-rules": signature("data:image/png;base64,BB"),
        a: allergy("Nuts"),
        b: "Dry",
        c: choices("Sensitive", "Dry"),
      },
    }),
    await create("owner", {
      customerName: "Mei",
      customerPhoneNo: "+60120000102",
      gender: "male",
      note: "VIP\nLikes tea",
      customAttributes: { a: allergy("Nuts"), c: choices("Eczema"), "patch-test": 1_715_097_600 },
    }),
  ];
  const request = {
    mainCustomerId: main.customerId,
    secondaryCustomerIds: [second.customerId, third.customerId],
    // The number of the second record: that of the first one has to stay somewhere.
    mainCustomerOverrides: { customerPhoneNo: "+60120000102" },
  };
  // A name of spaces is refused when the merge is started, so no job exists yet and the proper
  // request after it is free to begin.
  const nameless = { ...request, mainCustomerOverrides: { customerName: " " } };
  expect((await startCombining(nameless)).response.status).toBe(400);
  await followCombining((await startCombining(request)).data?.jobId ?? "");

  const combined = customers.get(businessId, main.customerId);
  // The main record's reference stays. Its undisclosed gender and its empty e-mail give way to
  // what the second record tells.
  expect(combined).toMatchObject({ gender: "female", reference: "A1", customerEmail: "mei@mail.example" });
  // Text keeps the main record's answer, an empty answer is filled, and the choices are joined in
  // order with "Dry" kept once. The answer only the third record had comes along unchanged.
  expect(combined?.customAttributes).toMatchObject({
    a: allergy("Latex"),
    b: "Dry",
    c: choices("Dry", "Sensitive", "Eczema"),
    "patch-test": 1_715_097_600,
  });
  // "VIP" stood in all three notes and appears once, and so does the allergy two records shared.
  // Below the notes comes what lost its place: the second birthday is 16:00 UTC on 20 June, which
  // is already the 21st for the business.
  expect(combined?.note?.split("\n")).toEqual([
    "VIP",
    "Likes tea",
    "Reference: A2",
    "Birthday: 1990-06-21",
    "Gender: Male",
    "Allergy: Nuts",
  ]);
  // The override replaced the main record's own number, so the entry keeps the old one. The second
  // signature has no place in the combined answers and is kept here with its label.
  expect(combined?.history?.[0]).toMatchObject({
    eventType: "customers-combine",
    changes: [{ before: { field: "customerPhoneNo", value: "+60120000101" } }],
    context: { attributes: [{ attribute: { label: "House rules" }, value: "data:image/png;base64,BB" }] },
  });
});

test("two customers' loose items become one credit, with the remarks and the history of both", () => {
  // The two customers hold the same item, one left of two, and differ just in remark and time.
  // joinCustomers is called directly, without a store or a job.
  const holdOne = (customerId: string, note: string, updatedAt: number): Customer => ({
    customerId,
    credits: [
      {
        customerCreditId: MISC_CREDIT_ID,
        items: [{ id: "haircut", count: 1, ori_count: 2 }],
        note,
        history: [{ action: "create", updatedAt }],
      },
    ],
  });
  // The counts add up, 1 + 1 = 2 left of 2 + 2 = 4. The remarks follow the order of the customers,
  // but the history is sorted by time, so the second customer's entry at 10 comes before the first
  // one's at 20.
  expect(joinCustomers(holdOne("a", "From mum", 20), holdOne("b", "Birthday", 10)).credits).toMatchObject([
    {
      items: [{ count: 2, ori_count: 4 }],
      note: "From mum\nBirthday",
      history: [{ updatedAt: 10 }, { updatedAt: 20 }],
    },
  ]);
});

test("notes are told apart by their time, and a package's id is granted once", async () => {
  const { customerId } = await create("owner", { customerName: "Cara" });
  const params = { path: { businessId, customerId } };
  const write = async (action: CustomerNoteWrite["options"]["action"], note: CustomerNoteWrite["note"]) =>
    catalogue("stylist").POST("/b/{businessId}/c/{customerId}/note", {
      params,
      body: { options: { action }, note },
    });
  // The time 5 is sent along but not used; the service sets its own, and the returned note carries
  // the value that later edits need.
  const first = (await write("add", { text: "One", createdAt: 5 })).data?.note ?? {};
  // Usually added within the same second as the first note, in which case it gets the next free
  // second.
  const second = (await write("add", { text: "Two" })).data?.note ?? {};
  // The note is sent back whole with its createdAt, since that is what the edit finds it by.
  await write("edit", { ...first, text: "1" });
  await write("delete", second);
  expect(customers.get(businessId, customerId)?.notes).toMatchObject([
    { text: "1", createdAt: first.createdAt, updatedBy: "hafiz" },
  ]);
  expect(second.createdAt).not.toBe(first.createdAt);
  // Deleted notes cannot be edited back into being: the lookup by time fails first.
  expect((await write("edit", second)).response.status).toBe(404);

  const grant = (body: CreditWrite) =>
    promotions("cashier").POST("/b/{businessId}/c/{customerId}/redeemables/credit", { params, body });
  const credit = { customerCreditId: "c1", packageName: "Facials" };
  // The second call stands for a request repeated after its answer was lost. The package has an id
  // to recognise it by, so the list below holds it once.
  for (const _time of [1, 2]) await grant({ options: { action: "add-package" }, credit });
  const items = [{ id: "hair-1", name: "Cut", count: 2, ori_count: 2 }];
  // Loose items come without an id for the credit, so each call counts: 2 + 2 gives 4, gathered in
  // the one default credit.
  for (const _time of [1, 2]) await grant({ options: { action: "add-item" }, credit: { items } });
  expect(customers.get(businessId, customerId)?.credits).toMatchObject([
    { customerCreditId: "c1", status: "active" },
    { customerCreditId: "DEFAULT", items: [{ count: 4, ori_count: 4 }] },
  ]);
});

test("a file's rows become customers, and one that cannot be read fails alone", async () => {
  // The second row has a birthday that is no full date, and the third has an empty name; both
  // should fail without stopping the rest.
  const rows = [
    { name: "Dewi", phoneNumber: "012-000 0777", birthday: "05/03/1990", balance: "12.5", gender: "female" },
    { name: "Eva", birthday: "1990" },
    { name: "" },
    // The first row again, as another telephone writes it.
    { name: "Dewi R.", phoneNumber: "+60 12-000 0777" },
  ];
  const { data } = await catalogue("cashier").POST("/b/{businessId}/customers/bulkupload", {
    params: { path: { businessId } },
    body: { customers: rows },
  });
  // The four rows split into one created, two failed and one already known. The last row is
  // compared by telephone number after both spellings have been brought into the same form.
  expect(data).toEqual({ summary: { successful: 1, failed: 2, existing: 1 } });
  const found = await as("owner").POST("/b/{businessId}/customersByPhoneNo/{customerPhoneNo}", {
    params: { path: { businessId, customerPhoneNo: "+60120000777" } },
    body: { customerPhoneNo: "+60120000777" },
  });
  // The birthday is read day first, so "05/03/1990" is 5 March, and the balance becomes a number.
  // The name is still that of the first row: a known customer is not overwritten by a later one.
  expect(found.data?.customers).toMatchObject([
    { customerName: "Dewi", birthdayMonthDay: "03-05", balance: 12.5, gender: "female" },
  ]);
});

test("a deleted tag stays on its customers and offers unless it is to go everywhere", async () => {
  const tagRecord = { businessId, purpose: "CUSTOMERS" as const, label: "Bride", text: { en: "Bride" } };
  // Gives each of the two cases a tag of its own, with one customer and one discount that carry
  // it.
  const makeTagged = async () => {
    const { data } = await as("cashier").PUT("/b/{businessId}/tags/{tagId}", {
      params: { path: { businessId, tagId: "create" } },
      body: { ...tagRecord, tagId: "create" },
    });
    const tagId = data?.tagId ?? "";
    const { customerId } = await create("owner", { customerName: "Fay", tags: [tagId] });
    // Discounts keep labels in "tags" and ids in "tagIds", while customers keep ids in "tags" and
    // labels in "tagsFull", so both shapes get stripped here.
    const labels = { tags: [{ tagId, label: "Bride" }], tagIds: [tagId] };
    // The discount merely carries the tag as a label and does not work by it, so it does not block
    // the deletion. Its id is the tag's id, which lets readTagIds find it again.
    const discount = { discountId: tagId, name: "10% off", type: "whole-bill-discount", ...labels } as const;
    discountsOf(platform.store).put(businessId, tagId, discount);
    return { tagId, customerId };
  };
  const remove = async (tagId: string, removeFromItems: boolean) =>
    as("cashier").DELETE("/b/{businessId}/tags/{tagId}", {
      params: { path: { businessId, tagId }, query: { removeFromItems } },
    });
  const [kept, stripped] = [await makeTagged(), await makeTagged()];
  await remove(kept.tagId, false);
  await remove(stripped.tagId, true);
  // The label is copied into the customer, so it can still be shown after the tag itself is gone.
  expect(customers.get(businessId, kept.customerId)?.tagsFull).toMatchObject([{ label: "Bride" }]);
  expect(customers.get(businessId, stripped.customerId)).toMatchObject({ tags: [], tagsFull: [] });
  const readTagIds = ({ tagId }: typeof kept) => discountsOf(platform.store).get(businessId, tagId)?.tagIds;
  // The list is emptied and not removed, so the stripped discount answers an empty array.
  expect([kept, stripped].map(readTagIds)).toEqual([[kept.tagId], []]);
  // The same role that deleted the two tags above is refused this one, so the right depends on the
  // tag.
  expect((await remove("hair", false)).response.status).toBe(403);
});

test("a tag stays on its items as long as an offer, a rule or a voucher that somebody holds goes by it", async () => {
  const { store } = platform;
  const tagId = "needed";
  const tag = { tagId, businessId, purpose: "CATALOGUES", label: "Nails", text: { en: "Nails" } } as const;
  shelfOf(store, "tags").put(businessId, tagId, tag);
  const remove = (removeFromItems: boolean) =>
    as("owner").DELETE("/b/{businessId}/tags/{tagId}", {
      params: { path: { businessId, tagId }, query: { removeFromItems } },
    });
  // An offer can need the tag in two ways: as what it discounts, shown here, or as its condition,
  // shown two lines below. Rules name it among their item ids.
  const offer = { type: "category-discount", discountOfferTag: { tagId } } as const;
  const rule = { itemType: "Tags" as const, itemIds: [tagId] };
  const condition = { discountConditionType: "tag", discountConditionTag: { tagId } } as const;
  const discount = { discountId: "d", name: "Nail week", type: "whole-bill-discount", ...condition } as const;
  // The name serves as the customer's id and the voucher's name alike, so the message shows which
  // of them was found.
  const holding = (name: string, count: number) => {
    const voucher = { voucherId: "v", name, ...offer };
    const vouchers = [{ customerVoucherId: "h", voucher, count, ori_count: 1 }];
    customers.put(businessId, name, { customerId: name, customerName: name, vouchers });
  };
  discountsOf(store).put(businessId, "d", discount);
  // It kept the tag of an earlier condition.
  const other = { ...discount, discountId: "e", name: "Whole bill", discountConditionType: "none" } as const;
  // It still has the tag in its condition field, but its condition type is "none", so the message
  // must leave it out.
  discountsOf(store).put(businessId, "e", other);
  holding("25% off", 1);
  // With a count of 0 the voucher can no longer be used, and its holder loses nothing when the tag
  // goes.
  holding("Used up", 0);
  shelfOf(store, "commissionPatterns").put(businessId, "p", {
    patternId: "p",
    name: "Nail artists",
    conditions: [rule],
  });
  rewardProgramsOf(store).put(businessId, "r", {
    programId: "r",
    name: "Nail points",
    conditions: { redemption: [rule] },
  });
  const { error, response } = await remove(true);
  // The names come in the order in which the kinds are searched. There is no plain voucher among
  // them, because the only one that needs the tag exists in a customer's hands.
  expect([response.status, error?.message]).toEqual([
    409,
    'These only work while items have the tag: discount "Nail week", voucher that customers hold "25% off", ' +
      'commission pattern "Nail artists", reward program "Nail points". ' +
      "Change or delete them first, or delete the tag only.",
  ]);
  // This also shows that the refusal above came before the tag was removed: otherwise the answer
  // here would be 404.
  expect((await remove(false)).response.status).toBe(204);
});

test("a voucher's days are those of the business", () => {
  const { store } = platform;
  // The business lives in another time zone than the seeded one, so a day counted in the wrong
  // zone gives a different result.
  shelfOf(store, "businesses").put("auckland", "auckland", {
    businessId: "auckland",
    name: "Kiwi Cuts",
    timeZone: "Pacific/Auckland",
  });
  // 01:00 on 10 June there, and still the evening of the 9th in Malaysia.
  const desk = { store, businessId: "auckland", userId: "", now: Date.UTC(2026, 5, 9, 13) / 1000 };
  const validity = { type: "relative", activationDelay: "P1D", validDuration: "P1M" } as const;
  const voucher = { voucherId: "v", name: "Cut", type: "whole-bill-discount", validity } as const;
  // One day after 01:00 on 10 June is 01:00 on the 11th, brought back to midnight, which is 12:00
  // UTC on the 10th. A month later it is midnight on 11 July there, or 12:00 UTC on 10 July.
  expect(grantVoucher(desk, { customerId: "c" }, { voucher })).toMatchObject({
    validFrom: Date.UTC(2026, 5, 10, 12) / 1000,
    expiredAt: Date.UTC(2026, 6, 10, 12) / 1000,
  });
});

test("the last booking is the latest visit that counts, and an older record's own date where none is left", async () => {
  const bookings = shelfOf(platform.store, "bookings");
  // Three times in seconds: some 25 years ago, three days ago and four days ahead.
  const [longAgo, past, coming] = [-9000, -3, 4].map((days) => platform.now() + days * 86_400);
  const { customerId } = await create("owner", { customerName: "Lina", lastBookingDate: 5 });
  const { customerId: doubleId } = await create("owner", { customerName: "Lina again" });
  const readLast = (id = customerId) => customers.get(businessId, id)?.lastBookingDate;
  // Stores a booking under its id, so a repeated id replaces the earlier version, and then
  // refreshes both customers. Fields given last win, which is how a booking is handed to the other
  // customer. What it returns is the first customer's date, whoever the booking belongs to.
  const book = (bookingId: string, startTime: number | undefined, fields: Partial<Booking> = {}) => {
    const visit = { bookingId, startTime, customerIds: [customerId], ...fields };
    bookings.put(businessId, bookingId, visit, startTime);
    refreshLastBooking(platform.store, businessId, [customerId, doubleId]);
    return readLast();
  };
  // The 5 sent at creation is ignored: this date comes from visits and not from a form.
  expect(readLast()).toBeUndefined();
  // An older record: it has a date but no booking to explain it. That date has to survive as the
  // fallback.
  customers.put(businessId, customerId, { customerId, customerName: "Lina", lastBookingDate: longAgo });
  expect(book("came", past)).toBe(past);
  // Visits still to come count as well, so the later of the two wins.
  expect(book("comes", coming)).toBe(coming);
  // Both dates are sent with an update and must not be taken over. The next two lines would fail
  // if they were: the fallback has to be the planted date and not the coming one.
  await update("owner", { customerId, note: "Late", lastBookingDate: past, olderBookingDate: coming });
  expect(book("comes", coming, { status: "CANCELLED" })).toBe(past);
  // A missed visit does not count, and the cancelled one does not either, so the record's own old
  // date returns.
  expect(book("came", past, { attendanceStatus: "NO_SHOW" })).toBe(longAgo);
  // The booking now belongs to the other customer and is valid again, because this version has no
  // status. The first customer gains nothing from it.
  expect(book("comes", coming, { customerIds: [doubleId] })).toBe(longAgo);
  expect(readLast(doubleId)).toBe(coming);

  const request = { mainCustomerId: doubleId, secondaryCustomerIds: [customerId], mainCustomerOverrides: {} };
  await followCombining((await startCombining(request)).data?.jobId ?? "");
  // The main customer's own visit is later than anything the merged record brought along.
  expect(readLast(doubleId)).toBe(coming);
  // The first customer no longer exists after the merge, and so has no date to read.
  expect(book("comes", coming, { customerIds: [doubleId], status: "CANCELLED" })).toBeUndefined();
  // With the last visit cancelled, the old date shows through: the merge carried the fallback over
  // from the record that disappeared.
  expect(readLast(doubleId)).toBe(longAgo);
});
