// Packages, vouchers and items kept for later: who can be sold them, from when they count, and when a void takes them back.
import { afterAll, expect, test } from "vitest";
import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import type { FinanceService, PaymentWrite } from "../../contracts/services/FinanceService.ts";
import type { PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { vouchersOf } from "../services/offerCalls.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * One platform serves all tests, which run in order and leave their changes behind. Each test
 * therefore adds a customer of its own, and some change or delete offers that later ones meet in
 * that state.
 */
const platform = createPlatform();
const { store } = platform;
afterAll(() => platform.close());

const businessId = "seri-melati";
const customers = shelfOf(store, "customers");
/**
 * Its month of validity is what the last test counts its expiry by.
 */
const GIFT: Voucher = {
  voucherId: "gift",
  name: "20% off",
  type: "whole-bill-discount",
  validity: { type: "relative", activationDelay: "never", validDuration: "P1M" },
};
vouchersOf(store).put(businessId, "gift", GIFT);
shelfOf(store, "packages").put(businessId, "ten-cuts", {
  packageId: "ten-cuts",
  type: "bundle",
  validityDuration: "P1M",
  items: [
    { id: "cut", type: "Service", count: 10 },
    { id: "gift", type: "Voucher", count: 2 },
  ],
});

/**
 * A refused write returns the payment as it was sent, along with the message. An accepted one
 * returns the stored payment, whose id the later edits and voids need.
 */
const write = async (operation: PaymentWrite["options"]["operation"], data: Payment) => {
  const finance = openClient<FinanceService>(platform, "finance", "cashier");
  const params = { path: { paymentId: data.paymentId } };
  const answer = await finance.PUT("/payments/{paymentId}", {
    params,
    body: { data, options: { operation } },
  });
  return { payment: answer.data?.payment ?? data, refusal: answer.error?.message };
};
const sell = (customerId: string, sale: Partial<Payment>) =>
  write("CREATE", {
    paymentId: "create",
    businessId,
    branchId: "bangsar",
    status: "PAID",
    customerId,
    ...sale,
  });
const voidSale = async ({ payment }: { payment: Payment }) => (await write("VOID", payment)).refusal;

const TEN_CUTS: PaymentItem = { id: "ten-cuts", name: "Ten cuts", classification: "Package" };
const FACIAL: PaymentItem = { id: "facial", name: "Facial", classification: "Service" };
/**
 * The purpose marks the voucher as taken out of a package that the customer holds. The customer
 * then gets a voucher that belongs to this sale, not to the one that sold the package.
 */
const TAKEN_OUT: PaymentItem = {
  id: "gift",
  name: "20% off",
  classification: "Voucher",
  purposeId: "package",
};

/**
 * Returns a function rather than the record, so that each call reads what is stored by then.
 */
function addCustomer(customerId: string) {
  customers.put(businessId, customerId, { customerId });
  return () => customers.get(businessId, customerId) ?? { customerId };
}

/**
 * The number in the refusal is the part of the id after the "|", as `requireUnused` cuts it.
 */
const usedFor = ({ payment }: { payment: Payment }) =>
  `What it gave was used for payment ${payment.paymentId.split("|")[1]}. Void that payment first`;

// Three sales build on each other: the package, a voucher out of it, and a discount with that
// voucher. Each can only be voided once the next one is.
test("a package and its voucher are taken back only once no paid sale uses them", async () => {
  const read = addCustomer("holder");
  const bought = await sell("holder", { items: [TEN_CUTS] });
  const takenOut = await sell("holder", { items: [TAKEN_OUT] });
  const { customerVoucherId } = read().vouchers?.[0] ?? {};
  const lowered = await sell("holder", { billWideDiscounts: [{ customerVoucherId, cartItemId: "entry" }] });
  expect(await voidSale(bought)).toBe(usedFor(takenOut));
  expect(await voidSale(takenOut)).toBe(usedFor(lowered));
  // Voided from the last to the first, each sale finds its own gifts unused again.
  for (const sale of [lowered, takenOut, bought]) expect(await voidSale(sale)).toBeUndefined();
  expect(read()).toMatchObject({ credits: [], vouchers: [] });
});

test("items kept for later are missed only by the sale whose items were used, and not if somebody took them out", async () => {
  const read = addCustomer("saver");
  const save = () => sell("saver", { items: [{ ...FACIAL, purposeId: "save-for-later", quantity: 3 }] });
  const first = await save();
  const used = await sell("saver", { items: [{ ...FACIAL, purposeId: "package", quantity: 2 }] });
  // Of the 3 saved, 2 are used and 1 is left, fewer than this sale gave, and the sale that used
  // them is still paid.
  expect(await voidSale(first)).toBe(usedFor(used));

  const second = await save();
  // Empties the loose items directly in the record, as if taken out by hand. No payment stands
  // behind that, so there is none to name in a refusal.
  const credits = read().credits?.map((credit) => ({
    ...credit,
    items: credit.items?.map((item) => ({ ...item, count: 0 })),
  }));
  customers.put(businessId, "saver", { ...read(), credits });
  // The second sale misses all 3 of its items, but no paid sale came after it in the history. It
  // passes although `used` is still paid, because that one drew on the items before the second
  // sale.
  for (const sale of [second, used, first]) expect(await voidSale(sale)).toBeUndefined();
});

test("items kept for later stay sold while a use of theirs is paid, though an earlier sale of them was voided", async () => {
  addCustomer("keeper");
  const save = () => sell("keeper", { items: [{ ...FACIAL, purposeId: "save-for-later", quantity: 3 }] });
  const first = await save();
  const used = await sell("keeper", { items: [{ ...FACIAL, purposeId: "package", quantity: 3 }] });
  const second = await save();
  // After 3 saved, 3 used and 3 saved again, 3 are left. That covers what the first sale gave, so
  // its void passes and brings the count to 0.
  expect(await voidSale(first)).toBeUndefined();
  // Now the second sale's 3 are missing. As the first sale has been taken back, its use is counted
  // against the second one, although it happened earlier.
  expect(await voidSale(second)).toBe(usedFor(used));
  const third = await save();
  expect(await voidSale(second)).toBeUndefined();
  // The same goes on over two voided sales: the search moves its start from the third back to the
  // second and then to the first, and so finds the use again.
  expect(await voidSale(third)).toBe(usedFor(used));
  for (const sale of [used, third]) expect(await voidSale(sale)).toBeUndefined();
});

test("credit that another method has paid for since is free to be taken back", async () => {
  const credit = { id: "", type: "Topup" as const, count: 1, unit_p_amount: 500 };
  // Tracking the expiry makes this a credit of its own with an id. Otherwise its value would go
  // into the default credit, and no payment line could point at it.
  const kept = { packageId: "kept-apart", type: "credit" as const, trackCreditExpiry: true, items: [credit] };
  shelfOf(store, "packages").put(businessId, kept.packageId, kept);
  const read = addCustomer("spender");
  const bought = await sell("spender", { items: [{ id: "kept-apart", classification: "Package" }] });
  const redeemCreditId = read().credits?.[0]?.customerCreditId;
  const line = { id: "1", paymentMethod: "PROFILE_CREDIT", total: 100, redeemCreditId };
  const spent = await sell("spender", { payments: [line] });
  expect(await voidSale(bought)).toBe(usedFor(spent));
  // The edited payment stays paid but no longer names the credit. The check reads the payment's
  // lines as they are now, so nothing holds the credit any more.
  await write("EDIT", { ...spent.payment, payments: [{ id: "1", paymentMethod: "CARD", total: 100 }] });
  expect(await voidSale(bought)).toBeUndefined();
});

test("what was deleted from the catalogue meanwhile is still given, and what is found nowhere is not sold", async () => {
  const read = addCustomer("late");
  // One set of path parameters serves both deletions, each of which uses the ids that its path
  // names.
  const params = { path: { businessId, packageId: "ten-cuts", voucherId: "gift" } };
  const catalogue = openClient<CatalogueService>(platform, "catalogue", "owner");
  await catalogue.DELETE("/b/{businessId}/packages/{packageId}", { params });
  const promotions = openClient<PromotionsService>(platform, "promotions", "owner");
  await promotions.DELETE("/business/{businessId}/vouchers/{voucherId}", { params });
  await sell("late", { items: [TEN_CUTS] });
  await sell("late", { items: [TAKEN_OUT] });
  expect(read()).toMatchObject({ credits: [{ packageId: "ten-cuts" }], vouchers: [{ voucher: GIFT }] });
  // The ids exist neither in the catalogue nor among what was deleted, and the lines carry no
  // copy. The purpose is removed so that the voucher is sold as such instead of being sought in a
  // package.
  for (const lost of [TEN_CUTS, { ...TAKEN_OUT, purposeId: undefined }]) {
    expect((await sell("late", { items: [{ ...lost, id: "lost" }] })).refusal).toMatch(/has been deleted/);
  }
});

test("a customer gets the package that was on the bill, and none without contents", async () => {
  const read = addCustomer("early");
  const packages = shelfOf(store, "packages");
  const facials = (count: number): CataloguePackage => ({
    packageId: "facials",
    type: "bundle",
    items: [{ id: "facial", type: "Service", count }],
  });
  packages.put(businessId, "facials", facials(7));
  const line: PaymentItem = { id: "facials", name: "Facials", classification: "Package" };
  // The first bill carries a package of 10 and the second none, while the catalogue says 7. The
  // copy on the bill wins, and the catalogue serves only where there is none.
  for (const orvellaPackage of [facials(10), undefined])
    await sell("early", { items: [{ ...line, orvellaPackage }] });
  expect(read().credits).toMatchObject([{ items: [{ count: 10 }] }, { items: [{ count: 7 }] }]);

  packages.put(businessId, "facials", { packageId: "facials" });
  expect((await sell("early", { items: [line] })).refusal).toMatch(/Facials .* contents are missing/);
  // Uses up 10 + 7 = 17 facials in one line, which takes both packages to the last unit.
  const redeemed = { ...FACIAL, purposeId: "package", quantity: 17 } as const;
  expect((await sell("early", { items: [redeemed] })).refusal).toBeUndefined();
});

test("nothing that a customer has to hold is sold to one who is gone, while other sales and voids go through", async () => {
  addCustomer("gone");
  const bought = await sell("gone", { items: [{ ...FACIAL, purposeId: "save-for-later" }] });
  customers.remove(businessId, "gone");
  // One line for each kind of thing that a customer's record has to hold: a package, a voucher, a
  // top-up and an item kept for later.
  const items: PaymentItem[] = [
    TEN_CUTS,
    { id: "gift", classification: "Voucher", voucher: GIFT },
    { id: "Topup", classification: "Topup", unitPrice: 100 },
    { ...FACIAL, purposeId: "save-for-later" },
  ];
  for (const item of items)
    expect((await sell("gone", { items: [item] })).refusal).toMatch(/no such customer/);
  expect((await sell("gone", { items: [FACIAL] })).refusal).toBeUndefined();
  // The customer has been removed since the sale, so there is no record to take the item from, and
  // the void still goes through.
  expect(await voidSale(bought)).toBeUndefined();
});

test.each([
  ["2026-03-31T23:59+08:00", {}, undefined],
  ["2026-04-01T00:01+08:00", {}, "20% off was valid until 2026-03-31 only"],
  ["2026-04-01T00:01+08:00", { hasExpiryDate: false }, undefined],
])("a voucher is sold up to its last day: on %s, %o", async (soldAt, changes, refusal) => {
  // The end is given as the first moment of 31 March, yet the voucher is sold until that day is
  // over in the business's time zone. One minute into 1 April it is refused, unless it has no
  // expiry date.
  const fixedEnd = Date.parse("2026-03-31T00:00+08:00") / 1000;
  const dated = { ...GIFT, ...changes, validity: { type: "exact-date" as const, fixedEnd } };
  vouchersOf(store).put(businessId, "dated", dated);
  addCustomer("spring");
  const items: PaymentItem[] = [{ id: "dated", classification: "Voucher" }];
  expect(await sell("spring", { items, createdAt: Date.parse(soldAt) / 1000 })).toMatchObject({ refusal });
});

test("packages and vouchers of a sale that is dated back run from its day, as the business counts days", async () => {
  const business = shelfOf(store, "businesses").get(businessId, businessId);
  if (!business) throw new Error("There is no demo business");
  // The new time zone stays on the shared platform, so a test added below this one would count its
  // days in New York.
  shelfOf(store, "businesses").put(businessId, businessId, { ...business, timeZone: "America/New_York" });
  const read = addCustomer("earlier");
  // From here to the expected expiry it is 31 days less one hour, 2,674,800 seconds. Adding 31
  // times 86,400 seconds would give 13:00 instead of noon.
  const createdAt = Date.parse("2026-03-01T12:00-05:00") / 1000;
  await sell("earlier", {
    createdAt,
    items: [TEN_CUTS, { id: "gift", classification: "Voucher", voucher: GIFT }],
  });
  // Noon again, although the clocks have gone forward.
  const expiredAt = Date.parse("2026-04-01T12:00-04:00") / 1000;
  expect(read()).toMatchObject({
    credits: [{ validFrom: createdAt, expiredAt }],
    vouchers: [{ validFrom: createdAt, expiredAt }],
  });
});
