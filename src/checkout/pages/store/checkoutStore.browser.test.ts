/*
 * Drives the checkout store the way a cashier would, from ringing up and paying to saving carts,
 * opening bookings and copying sales, and checks the state on screen as well as the payments on
 * record. openTill gives a test its store, the till's actions, a reader for the current cart and
 * helpers to choose a method and pay. Two tills opened in one test have carts of their own but
 * share the records, which is how races between them are played. causeFault spoils chosen calls
 * and watchCalls shows what was sent. Reads that the store does in the background are waited for
 * with settled() or expect.poll.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { Discount } from "../../../../contracts/records/Voucher.ts";
import { callGetBookingWithPayments, callUpsertBooking } from "../../../appointments/records/bookingCalls.ts";
import { startTexts } from "../../../core/texts/startTexts.ts";
import {
  setCustomerRedeemableCredit,
  setCustomerRedeemableVoucher,
} from "../../../customers/records/redeemables/redeemableCalls.ts";
import { voidPayment } from "../../../payments/records/paymentWrites.ts";
import { storeBooking } from "../../../testing/bookingEditorTestTools.tsx";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addCustomer, BRANCH, readCustomer } from "../../../testing/customerTestTools.ts";
import {
  addHolder,
  GIFT_VOUCHER,
  listPaymentsOf,
  openTill,
  SALE_HELPERS,
} from "../../../testing/openTill.ts";
import { discountOf, serviceAt, voucherOf } from "../../../testing/saleTestTools.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import type { CatalogueLookups } from "../../records/cart/renewCartItem.ts";
import { createPaymentLine } from "../../records/payment/paymentLines.ts";
import { recordSale } from "../../records/payment/saleWrites.ts";

// Awaited before the tests are registered, because many of them match the wording of failures and
// notifications.
await startTexts();

// An unsettled payment and the view preferences outlast a till on the device, so without clearing
// it a test could begin with what the one before left behind.
beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/**
 * The two calls that decide how a payment ends: the write itself, and the search that looks for it
 * when the answer to the write was lost. Tests spread these into causeFault to spoil one and leave
 * the other working.
 */
const WRITE = { method: "PUT", path: "/payments/create" };
const SEARCH = { method: "POST", path: "/payments" };

/**
 * Knows the service "cut" at the given price and answers null for other ids, products and
 * packages. It has no getDiscountById; tests about discounts add one, and without it a discount on
 * the cart is left as it is.
 */
const catalogueAt = (price: number): CatalogueLookups => ({
  getServiceById: (id) => (id === "cut" && serviceAt(price).service) || null,
  getProductById: () => null,
  getPackageById: () => null,
});

/**
 * Leaves a till one press away from being paid: a service at 100 with 120 in cash already entered.
 * Without the cash, pay() would open the change calculator instead of writing a payment.
 */
function ringUpCash(options?: Parameters<typeof openTill>[0]) {
  const opened = openTill(options);
  opened.till.onMenuItemClicked(serviceAt(100));
  opened.choose("CASH");
  opened.till.onCashPaymentAdded(120);
  return opened;
}

// The till starts without settings, and a sale must not be recorded while tax and charges are
// unknown. Once they arrive, the lines that are already on the cart are counted again.
test("totals follow late settings and the chosen method at once", async () => {
  const { store, till, cart, choose, pay } = openTill({ posSettings: null });
  till.onMenuItemClicked(serviceAt(100));
  // The amount is not a number here, as an emptied input would give it; the percentage alone has
  // to decide the discount.
  till.onBillChargesItemEdit({
    type: "discount",
    valueType: "percentage",
    percentage: 10,
    amount: Number.NaN,
  });
  choose("CARD");
  await pay();
  expect(await listPaymentsOf(cart().cartId)).toEqual([]);

  // 100 less 10% is 90, a 5% charge makes 94.50, and 6% tax makes 100.17. Cash rounds this to
  // 100.15, so 120 gives 19.85 back.
  const additionalCharges = [{ valueType: "percentage" as const, percentage: 5 }];
  till.onPosSettingsUpdated({ defaultTaxRate: 6, additionalCharges, roundingSettings: "onlyWhenPayByCash" });
  choose("CASH");
  await pay();
  expect(store.getState().activeModal).toBe("cash-changes-calculator");
  till.onCashPaymentAdded(120);
  expect(cart().payments).toMatchObject([{ total: 100.15, cashChange: 19.85 }]);
  // A second cash entry takes the place of the first instead of adding to it. With the card chosen
  // the rounding is gone, so 100.17 less 50 leaves 50.17.
  till.onCashPaymentAdded(50);
  choose("CARD");
  expect(cart().evaluatedCart.totalUnpaidAmount).toBe(50.17);
});

test("a cart is locked from its write on: a double press, an edit, saving and paying again all do nothing", async () => {
  const { till, cart, pay, navigate, kickDrawer } = ringUpCash();
  const { cartId } = cart();
  const calls = watchCalls();
  // The two presses are not awaited yet, so the edit, the reset and the saving that follow reach
  // the store while the write is under way.
  const presses = Promise.all([pay(), pay()]);
  till.onMenuItemClicked(serviceAt(5));
  // Both refusals show in the return value: resetCart gives false, and saving gives undefined
  // instead of a saved cart.
  expect([till.resetCart(), await till.onCurrentCartShelved()]).toEqual([false, undefined]);
  await presses;
  // The lock has to hold after the write has been answered too. The line at 100 must still be
  // there, and this further press must send no second write.
  till.onCartItemRemoved(0);
  await pay();
  expect(cart()).toMatchObject({ cartId, items: [{ unitPrice: 100 }], submittedPayment: { version: 5.1 } });
  expect(calls.sent.filter(({ method }) => method === "PUT")).toHaveLength(1);
  expect(navigate).toHaveBeenCalledExactlyOnceWith("/checkout/completed", {
    state: { paymentId: cart().submittedPayment?.paymentId },
  });
  expect(kickDrawer).toHaveBeenCalledOnce();
});

// Both cases end with nothing recorded, but the store learns it in different ways. A 409 is a
// plain answer from the service, while a 504 says nothing about the outcome, so the search has to
// show that no payment exists.
test.each([
  ["a refusal", { status: 409, body: { message: "Not today" } }, /Not today/],
  ["a gateway that gives up before the service has seen it", { status: 504 }, /did not arrive/],
])("after %s the reason shows and the cart can be paid", async (_, answer, reason) => {
  const { store, cart, pay, kickDrawer } = ringUpCash();
  // The fault strikes once, so the second press below gets through. That press must find the cart
  // unlocked again.
  await causeFault({ ...WRITE, kind: "refuse", times: 1, ...answer });
  await pay();
  expect(store.getState().paymentFailure).toMatch(reason);
  // The drawer stays shut on a failed write, as no sale has been made that the cash could belong
  // to.
  expect(kickDrawer).not.toHaveBeenCalled();
  await pay();
  expect(await listPaymentsOf(cart().cartId)).toHaveLength(1);
});

// The payment is recorded but the till does not hear of it. It has to find the payment by
// searching, since sending the write again would show up as a second PUT.
test.each(["drop", "cut"] as const)(
  "an answer lost by %s: one call, one payment, one pulse",
  async (kind) => {
    const { cart, pay, navigate, kickDrawer } = ringUpCash();
    await causeFault({ ...WRITE, kind });
    const calls = watchCalls();
    await pay();
    expect(calls.sent.filter(({ method }) => method === "PUT")).toHaveLength(1);
    // The store must adopt the payment as it is on record, so the one in the cart equals the one
    // in the list in full, and not just by its id.
    expect(await listPaymentsOf(cart().cartId)).toEqual([cart().submittedPayment]);
    expect(kickDrawer).toHaveBeenCalledOnce();
    expect(navigate).toHaveBeenCalledExactlyOnceWith("/checkout/completed", {
      state: { paymentId: cart().submittedPayment?.paymentId },
    });
  },
);

// Both ways out of an unknown outcome are held to the same rules: one searches again, the other
// sends the payment again, and neither may lead to a second payment or a second pulse to the
// drawer.
test.each(["onUnsettledPaymentSearched", "onUnsettledPaymentResent"] as const)(
  "when the search fails too, the cart stays locked until %s settles it",
  async (settle) => {
    const { store, till, cart, pay, kickDrawer } = ringUpCash();
    // The write goes through once with its answer cut off, and the search is refused, so the till
    // can tell neither that the payment exists nor that it does not.
    await causeFault({ ...WRITE, kind: "cut", times: 1 });
    await causeFault({ ...SEARCH, kind: "refuse", status: 500 });
    await pay();
    // From here the write is refused as well, so that the first attempt to settle fails for either
    // action. A failed attempt must leave the payment unsettled and the cart locked.
    await causeFault({ ...WRITE, kind: "refuse", status: 500 });
    await till[settle](SALE_HELPERS);
    // The removal must have no effect: the cart may already be paid with this line on it, and the
    // state below still holds one item.
    till.onCartItemRemoved(0);
    expect(store.getState()).toMatchObject({
      unsettledPayment: { cartId: cart().cartId },
      currentCart: { items: [{}] },
    });
    await liftFaults();
    await till[settle](SALE_HELPERS);
    expect(await listPaymentsOf(cart().cartId)).toEqual([cart().submittedPayment]);
    expect(kickDrawer).toHaveBeenCalledOnce();
  },
);

// Being offline explains why the second attempt failed, but says nothing about the first. The
// message must therefore not claim that the payment did not arrive.
test("a payment that is sent again without a network is as unknown as before", async () => {
  const { store, till, pay } = ringUpCash();
  await causeFault({ ...WRITE, kind: "cut", times: 1 });
  await causeFault({ ...SEARCH, kind: "refuse", status: 500 });
  await pay();
  await causeFault({ ...WRITE, kind: "drop" });
  const network = vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  // Restored through a hook and not on the last line, so that a failing assertion cannot leave
  // later tests offline.
  onTestFinished(() => network.mockRestore());
  await till.onUnsettledPaymentResent(SALE_HELPERS);
  expect(store.getState().paymentFailure).toMatch(/still not known/);
});

// The search finds nothing because the write is still on its way, so the till frees the cart. When
// the write lands after that, the next press must end in the payment that exists and not add
// another.
test("a sale that arrives after it was looked for ends the sale, however its cart is paid then", async () => {
  const { store, till, cart, choose, pay, navigate } = openTill();
  till.onMenuItemClicked(serviceAt(100));
  choose("CARD");
  // The write is held back but its body is kept in sent, so the test can deliver it later by hand.
  const { sent } = watchCalls({ method: "PUT", address: "/payments/create", trouble: "stay away" });
  await pay();
  expect(store.getState().paymentFailure).toMatch(/did not arrive/);
  // Plays the late arrival by recording what the till had sent. Had no write been sent, the empty
  // text would make JSON.parse throw and the test would stop here.
  await recordSale(JSON.parse(sent[0]?.body ?? "").data, true);
  choose("E_WALLET");
  await pay();
  // The second press chose E_WALLET, yet the one payment on record is the CARD one, and the cart
  // takes that as its own. The cashier is told, and the till moves on as after any completed sale.
  expect(await listPaymentsOf(cart().cartId)).toEqual([cart().submittedPayment]);
  expect(cart().submittedPayment).toMatchObject({ paymentMode: "CARD" });
  expect(store.getState().notifications).toMatchObject([{ title: expect.stringMatching(/paid already/) }]);
  expect(navigate).toHaveBeenCalledOnce();
});

// For this member an empty search proves nothing, as the payment may exist outside what she can
// see. So a 504 that would free the cart for others keeps it locked here.
test("a member who sees only her own payments cannot tell from not finding one; only leaving drops the cart", async () => {
  const { store, till, cart, pay } = ringUpCash({ seesAllPayments: false });
  await causeFault({ ...WRITE, kind: "refuse", status: 504 });
  await pay();
  const { cartId } = cart();
  expect(store.getState().unsettledPayment).toMatchObject({ cartId });
  // A newly opened till stands for a reloaded page. The unsettled payment has to come back
  // together with its cart, or a reload would be a way round the lock.
  const readReopened = () => openTill().store.getState();
  expect(readReopened()).toMatchObject({ unsettledPayment: { cartId }, currentCart: { cartId } });
  // Leaving gives up both the open question and the lines, and it must also clear what was kept on
  // the device, or the next reload would bring the payment back.
  till.onUnsettledPaymentLeft();
  expect([store.getState().unsettledPayment, cart().items]).toEqual([null, []]);
  expect(readReopened().unsettledPayment).toBeNull();
});

// The void itself is carried out and just its answer is cut. voidPayment must report the CANCELLED
// state from the record instead of failing.
test("a void whose answer is lost is read again", async () => {
  const { cart, pay } = ringUpCash();
  await pay();
  const payment = cart().submittedPayment ?? { paymentId: "none" };
  await causeFault({ method: "PUT", path: "/payments/", kind: "cut" });
  expect(await voidPayment(payment)).toMatchObject({ paymentId: payment.paymentId, status: "CANCELLED" });
});

// Follows one saved cart through two tills. The first part checks that a refused save leaves the
// cart where it is, and the second that neither till pays on top of what the other did.
test("a cart that was not saved stays; of two tills with one saved cart, one is told of the other's lines, and one is paid", async () => {
  const [first, second] = [openTill(), openTill()];
  const { customerId } = await addHolder();
  first.till.onMenuItemClicked(serviceAt(40));
  await causeFault({ method: "PUT", path: "/carts", kind: "refuse", status: 500, times: 1 });
  expect(await first.till.onCurrentCartShelved()).toBeUndefined();
  expect(first.store.getState().notifications).toMatchObject([{ title: "The cart was not saved" }]);
  first.till.onCustomerSelected({ customerId });
  const saved = await first.till.onCurrentCartShelved();
  if (!saved) throw new Error("Not saved");
  // The current cart is emptied when the save has succeeded, and not before; after the refused
  // attempt the same lines could still be saved.
  expect(first.cart().items).toEqual([]);

  for (const { till, settled, cart, choose } of [first, second]) {
    till.onShelvedCartContinue(saved);
    await settled();
    // The reward points show that the customer is read in full after the cart comes back, although
    // she was chosen by her id alone.
    expect(cart().customer?.rewardPts).toBe(500);
    choose("CARD");
  }
  // The second till saves the cart again with a further line at 5, which makes the copy in the
  // first till out of date.
  second.till.onMenuItemClicked(serviceAt(5));
  const changed = await second.till.onCurrentCartShelved();
  if (!changed) throw new Error("Not saved");
  // The first press is stopped so that the cashier learns of the other till's change. Nothing may
  // be recorded yet.
  await first.pay();
  expect(first.store.getState().paymentFailure).toMatch(/Another till has changed/);
  expect(await listPaymentsOf(saved.cartId)).toEqual([]);
  second.till.onShelvedCartContinue(changed);
  // Having been told, the first till may go on, and it sells its own lines: 40, and not the 45
  // that the second till has saved. The second till is then refused, although it holds the newer
  // copy.
  await first.pay();
  second.choose("E_WALLET");
  await second.pay();
  expect(second.store.getState().paymentFailure).toMatch(/paid already/);
  expect(await listPaymentsOf(saved.cartId)).toMatchObject([{ paymentMode: "CARD", totalPayableAmount: 40 }]);
});

/**
 * Stores a booking with a paid deposit of 30 and returns the request that opens it at a till.
 * addDeposit spreads its argument last, so a test can replace the amount or the status of a
 * further deposit.
 */
async function storeBookingWithDeposit(fields?: Partial<Booking>) {
  const { bookingId } = await storeBooking(fields);
  const place = { businessId: SALON, branchId: BRANCH, bookingId };
  const addDeposit = (deposit: Partial<Payment> = {}) =>
    recordSale(
      {
        paymentId: "create",
        ...place,
        status: "PAID",
        purpose: "DEPOSIT",
        totalIncludingTax: 30,
        ...deposit,
      },
      true,
    );
  const { payment } = await addDeposit();
  return { request: { bookingId, branchId: BRANCH }, payment, addDeposit };
}

test("deposits that are voided or paid late change the saved cart, and the one that is open, before it is paid", async () => {
  const { request, payment, addDeposit } = await storeBookingWithDeposit();
  // Both tills open the booking while its deposit is 30. One then saves its cart and the other
  // keeps it open, so the same change reaches them in two ways.
  const [saver, slow] = [openTill(), openTill()];
  const getDeposits = ({ cart }: typeof slow) => cart().evaluatedCart.totalPreviousPaidAmount;
  for (const opened of [saver, slow]) {
    await opened.till.onAppointmentDeeplinked(request);
    opened.till.onMenuItemClicked(serviceAt(100));
    opened.choose("CARD");
    expect(getDeposits(opened)).toBe(30);
  }
  const saved = await saver.till.onCurrentCartShelved();
  if (!saved) throw new Error("Not saved");
  // The deposit of 30 is voided and one of 20 is paid, so both the sum and the payment behind it
  // are out of date in each cart.
  await voidPayment(payment);
  await addDeposit({ totalIncludingTax: 20 });

  // The deposits are read again after the cart is back, hence the poll. The sum must go from 30 to
  // 20 with a warning, because the customer now owes 10 more.
  await saver.till.onShelvedCartContinue(saved);
  await expect.poll(() => getDeposits(saver)).toBe(20);
  expect(saver.store.getState().notifications).toMatchObject([{ color: "warning" }]);
  // The open cart finds out when it is paid. That press must correct the sum and say why instead
  // of charging an amount the cashier has not seen; the s flag lets the pattern run across line
  // breaks.
  await slow.pay();
  await expect.poll(() => getDeposits(slow)).toBe(20);
  expect(slow.store.getState().paymentFailure).toMatch(/now comes off.*used or voided/s);

  // One that is taken off by hand stays off, whatever comes later.
  const [line] = slow.cart().paymentsFromLinkedBooking ?? [];
  if (line) slow.till.onPartialPaymentRemoved(line);
  // The deposit of 20 has been removed by hand, and now one of 5 arrives. The press brings in the
  // new one and stops; the sum of 5, and not 25, shows that the removed one was not brought back.
  await addDeposit({ totalIncludingTax: 5 });
  await slow.pay();
  await expect.poll(() => getDeposits(slow)).toBe(5);
  // Nothing has changed since the last press, so this one pays.
  await slow.pay();
  expect(await listPaymentsOf(slow.cart().cartId)).toMatchObject([{ totalPreviousPaidAmount: 5 }]);

  // The other till was told of deposits alone, and not of this sale.
  saver.choose("CARD");
  await saver.pay();
  expect(saver.store.getState().paymentFailure).toMatch(/paid already/);
});

// Payment is refused to a till that does not know of the other's sale, but a visit may still be
// sold again on purpose. What makes the difference is that the cashier was shown the earlier sale
// and accepted it.
test("a booking is paid by one of two tills, and sold again only by whoever was told; a reopened sale keeps it", async () => {
  const { request } = await storeBookingWithDeposit();
  const [quick, slow] = [openTill(), openTill()];
  for (const { till, choose } of [quick, slow]) {
    await till.onAppointmentDeeplinked(request);
    till.onMenuItemClicked(serviceAt(100));
    choose("CARD");
  }
  await quick.pay();
  await slow.pay();
  expect(slow.store.getState().paymentFailure).toMatch(/This booking has been paid already/);

  // Opening the booking afresh stops at a question that lists the earlier sale. nextBill is
  // undefined because nobody on the visit is left to pay, and the cart stays empty until the
  // question is answered.
  slow.till.resetCart();
  await slow.till.onAppointmentDeeplinked(request);
  const { paymentId } = quick.cart().submittedPayment ?? {};
  expect(slow.store.getState()).toMatchObject({
    activeModal: "confirm-deeplink",
    awaitedCart: { sales: [{ paymentId }], nextBill: undefined },
  });
  expect(slow.cart().items).toEqual([]);
  await slow.till.onAwaitedCartAccepted();
  // The deposit was used up by the first sale, so the second bill must not take it off again.
  expect(slow.cart()).toMatchObject({ items: [{}], paymentsFromLinkedBooking: [] });
  slow.till.onMenuItemClicked(serviceAt(100));
  await slow.pay();
  expect(await listPaymentsOf(slow.cart().cartId)).toHaveLength(1);

  // With its sale voided the deposit is free again, so the copy of that cart must regain both the
  // link to the booking and the 30.
  await voidPayment(quick.cart().submittedPayment ?? { paymentId: "none" });
  quick.till.onCurrentCartCloned(quick.cart());
  expect(quick.cart()).toMatchObject({
    linkedBooking: { bookingId: request.bookingId },
    evaluatedCart: { totalPreviousPaidAmount: 30 },
  });
});

// A class is billed guest by guest, and the store works out whose turn it is from the sales
// already made. The second guest's bill is saved before anyone pays, to check that a saved cart
// keeps its guest.
test("three guests of a class each pay under their own name, one of them from a cart that was saved first", async () => {
  const guests = [await addCustomer(), await addCustomer(), await addCustomer()];
  const customers = guests.map(({ customerId, customerName: name }) => ({ customerId, name }));
  const yoga = { id: "yoga", label: "Yoga", price: { amount: 50 } };
  const { bookingId } = await storeBooking({ customers, cart: { items: [yoga] } });
  const request = { bookingId, branchId: BRANCH };
  const { store, till, cart, choose, pay } = openTill();
  await till.onAppointmentDeeplinked(request);
  // Puts the bill in the second guest's name. Opening the booking again below starts with the
  // first guest, as nobody has paid yet.
  if (guests[1]) till.onCustomerSelected(guests[1]);
  const saved = await till.onCurrentCartShelved();
  const payers: (string | undefined)[] = [];
  const payNext = async () => {
    choose("CARD");
    await pay();
    payers.push(cart().submittedPayment?.customerId);
    till.resetCart();
  };
  await till.onAppointmentDeeplinked(request);
  await payNext();
  if (saved) await till.onShelvedCartContinue(saved);
  await payNext();
  // Two sales exist now, so the store asks first: it lists the two payers in order and offers the
  // third guest's bill, with the class as its service.
  await till.onAppointmentDeeplinked(request);
  const names = customers.map(({ name }) => name);
  expect(store.getState().awaitedCart).toMatchObject({
    sales: names.slice(0, 2).map((customerName) => ({ customerName })),
    nextBill: { guest: { name: names[2] }, services: [yoga] },
  });
  await till.onAwaitedCartAccepted();
  await payNext();
  expect(payers).toEqual(guests.map(({ customerId }) => customerId));
  await till.onAppointmentDeeplinked(request);
  expect(store.getState().awaitedCart).toMatchObject({ sales: [{}, {}, {}], nextBill: undefined });
});

// The bill was opened in the first guest's name, and she is then removed from the booking. Her
// payment must stay hers and must not be counted for the guest who remains.
test("a guest who is taken off a class while her bill is open pays for none of the others", async () => {
  const guests = [await addCustomer(), await addCustomer()];
  const customers = guests.map(({ customerId, customerName: name }) => ({ customerId, name }));
  const yoga = { id: "yoga", label: "Yoga", price: { amount: 50 } };
  const booking = await storeBooking({ customers, cart: { items: [yoga] } });
  const request = { bookingId: booking.bookingId, branchId: BRANCH };
  const { store, till, choose, pay } = openTill();
  await till.onAppointmentDeeplinked(request);
  const data = { ...booking, customers: customers.slice(1) };
  // The warning is bypassed so that the update goes through without a question that the test would
  // have to answer.
  const options = { operation: "UPDATE", bypassWarning: true } as const;
  await callUpsertBooking({ businessId: SALON, branchId: BRANCH, input: { data, options } });
  choose("CARD");
  await pay();
  till.resetCart();
  await till.onAppointmentDeeplinked(request);
  expect(store.getState().awaitedCart).toMatchObject({
    sales: [{ customerName: customers[0]?.name }],
    nextBill: { guest: customers[1], services: [yoga] },
  });
});

// The sale was made under the wrong name, and the visit now carries the right one. The copy can
// therefore not find its guest by name or id on the visit, yet it must still belong to it.
test("the copy of a guest's voided sale keeps the visit and its deposit, also if her name on the visit was corrected", async () => {
  const guests = [await addCustomer(), await addCustomer(), await addCustomer()];
  const [wrong, friend, right] = guests.map(({ customerId, customerName: name }) => ({ customerId, name }));
  if (!wrong || !friend || !right) throw new Error("No guests");
  const yoga = { id: "yoga", label: "Yoga", price: { amount: 50 } };
  const { request } = await storeBookingWithDeposit({ customers: [wrong, friend], cart: { items: [yoga] } });
  const { store, till, cart, choose, pay } = openTill();
  await till.onAppointmentDeeplinked(request);
  choose("CARD");
  await pay();
  const sale = cart().submittedPayment ?? { paymentId: "none" };
  // The helper returns no booking, so it is read here. The update then sends it whole with just
  // the guests exchanged.
  const { booking } = await callGetBookingWithPayments({ businessId: SALON, ...request });
  const data = { ...booking, customers: [right, friend] };
  const options = { operation: "UPDATE", bypassWarning: true } as const;
  await callUpsertBooking({ businessId: SALON, branchId: BRANCH, input: { data, options } });
  await voidPayment(sale);
  till.resetCart();
  const copy = () =>
    till.onCurrentCartClonedFromPaymentId(
      sale.paymentId,
      (item) => item,
      () => null,
    );
  await copy();
  const { customerId } = wrong;
  // Yoga at 50 less the deposit of 30 leaves 20, which proves that the copy has the deposit again.
  // It also keeps the customer it was sold to.
  expect(cart()).toMatchObject({ customer: { customerId }, evaluatedCart: { totalPayableAmount: 20 } });
  choose("CARD");
  await pay();
  expect(cart().submittedPayment).toMatchObject({ bookingId: request.bookingId, isGuestsOwn: true });

  // She has paid for nobody who is on the visit.
  till.resetCart();
  await till.onAppointmentDeeplinked(request);
  // The first name on the visit is now one for whom no sale exists, so she is the next to be
  // billed although the visit has one paid sale.
  expect(store.getState().awaitedCart?.nextBill).toMatchObject({ guest: right, services: [yoga] });
});

// Part payments can sit on a saved order without a sale on record. Whoever opens the visit again
// must hear of that money, or the customer could be asked for it twice.
test("money on a saved order is named when its visit is sold anew, until that order has been paid", async () => {
  const { customerId, customerName: name } = await addCustomer({ customerName: "Bea Tan" });
  const cut = { id: "cut", label: "Cut", price: { amount: 100 } };
  const { bookingId } = await storeBooking({ customers: [{ customerId, name }], cart: { items: [cut] } });
  const request = { bookingId, branchId: BRANCH };
  const [first, second] = [openTill(), openTill()];
  const readTold = ({ store }: typeof first) => store.getState().notifications.map(({ title }) => title);
  const payPart = ({ till }: typeof first, method: string) =>
    till.onPartialPaymentAdded(createPaymentLine(method, 50));
  const saveWith = async (method: string) => {
    await first.till.onAppointmentDeeplinked(request);
    payPart(first, method);
    return first.till.onCurrentCartShelved();
  };
  // Her credit is drawn with the sale, and not before.
  await saveWith("PROFILE_CREDIT");
  const saved = await saveWith("CASH");

  // If the saved carts cannot be read, the notice is lost but the booking must still open with its
  // line.
  await causeFault({ path: "/carts", kind: "refuse", status: 500, times: 1 });
  await first.till.onAppointmentDeeplinked(request);
  expect(first.cart().items).toHaveLength(1);
  first.till.resetCart();
  for (const { till } of [first, second]) await till.onAppointmentDeeplinked(request);
  // The dot after RM stands for whatever single character separates currency and amount. Comparing
  // with a list of one also proves that the notice is not given twice.
  const notice = [expect.stringMatching(/^Bea Tan has paid RM.50\.00 on a saved order.*"Drafts"/)];
  for (const opened of [first, second]) await expect.poll(() => readTold(opened)).toEqual(notice);

  second.till.resetCart();
  // The till that resumes the saved order needs no notice, since its cash line is already on the
  // bill. A card payment of 50 makes up the 100.
  if (saved) await second.till.onShelvedCartContinue(saved);
  payPart(second, "CARD");
  await second.pay();
  expect(readTold(second)).toEqual([]);
  expect(await listPaymentsOf(second.cart().cartId)).toMatchObject([
    {
      payments: [
        { id: "CASH", total: 50 },
        { id: "CARD", total: 50 },
      ],
    },
  ]);
  // The first till still shows the notice from before the payment. Coming back into view makes it
  // read again, and the notice goes.
  first.till.onTillShownAgain();
  await expect.poll(() => readTold(first)).toEqual([]);
});

// The visit moves from 60 to 90 minutes and starts later while the bill is saved. The cashier
// decides what to charge, so the line must not be exchanged behind her back.
test("a visit that was changed while its bill lay saved is named once, and the bill stays as it was", async () => {
  const massageOf = (variantName: string) => ({
    cart: { items: [{ id: "massage", label: "Massage", variantId: variantName, variantName }] },
  });
  const booking = await storeBooking({
    ...massageOf("60 minutes"),
    staffs: [{ staffId: "hafiz", name: "Hafiz" }],
  });
  const { store, till, cart } = openTill();
  await till.onAppointmentDeeplinked({ bookingId: booking.bookingId, branchId: BRANCH });
  const saved = await till.onCurrentCartShelved();
  // Both times move together, so that the changed visit still ends after it starts.
  const startTime = (booking.startTime ?? 0) + 3600;
  const data = { ...booking, ...massageOf("90 minutes"), startTime, endTime: startTime + 3600 };
  const options = { operation: "UPDATE", bypassWarning: true } as const;
  await callUpsertBooking({ businessId: SALON, branchId: BRANCH, input: { data, options } });
  if (saved) await till.onShelvedCartContinue(saved);
  await expect
    .poll(() => store.getState().notifications)
    .toMatchObject([{ title: expect.stringMatching(/now: Massage \(90 minutes\), Hafiz$/) }]);
  // Two versions stand side by side on purpose: the line still says 60 minutes, while the linked
  // booking is up to date with 90 minutes and the new time.
  expect(cart()).toMatchObject({
    items: [{ variantName: "60 minutes" }],
    linkedBooking: { ...massageOf("90 minutes"), startTime },
  });

  // It is no news for the next customer.
  till.onCustomerSelected(await addCustomer());
  till.onCartItemRemoved(0);
  till.onMenuItemClicked(serviceAt(100));
  expect(store.getState().notifications).toEqual([]);
});

// Tax is 6% when the sale is made and 8% afterwards, so the totals tell which rate a copy uses:
// 106 or 108, and 76 where the deposit of 30 comes off 106.
test("the copy of a voided sale pays for its visit by its own tax, until another sale has sold the same", async () => {
  const cut = { id: "cut", label: "Cut", price: { amount: 100 } };
  const { request } = await storeBookingWithDeposit({ cart: { items: [cut] } });
  const mother = await addCustomer();
  const { till, cart, choose, pay } = openTill({ posSettings: { defaultTaxRate: 6 } });
  await till.onAppointmentDeeplinked(request);
  till.onCustomerSelected(mother);
  choose("CARD");
  await pay();
  const sale = cart().submittedPayment ?? { paymentId: "none" };
  till.onPosSettingsUpdated({ defaultTaxRate: 8 });
  // Reads the copy as a pair, the booking it is linked to and its total, since the two have to
  // change together.
  const readCopy = async () => {
    till.resetCart();
    await till.onCurrentCartClonedFromPaymentId(
      sale.paymentId,
      (item) => item,
      () => null,
    );
    const { linkedBooking, evaluatedCart } = cart();
    return [linkedBooking?.bookingId, evaluatedCart.totalPayableAmount];
  };
  // The sale still stands, so its copy is an ordinary new sale: no link to the visit, no deposit,
  // and today's 8%.
  expect(await readCopy()).toEqual([undefined, 108]);
  await voidPayment(sale);
  expect(await readCopy()).toEqual([request.bookingId, 76]);
  // Removing the last line ends the tie to the old sale, so the tax goes back to the current 8%.
  till.onCartItemRemoved(0);
  expect(cart().tax.percentage).toBe(8);
  // When the booking cannot be read, the deposit cannot be confirmed and is left out, but the old
  // tax of 6% stays: 106.
  await causeFault({ path: `/bookings/${request.bookingId}`, kind: "refuse", status: 500 });
  expect(await readCopy()).toEqual([undefined, 106]);
  await liftFaults();
  await readCopy();
  choose("CARD");
  await pay();
  expect(cart().submittedPayment).toMatchObject({ totalPreviousPaidAmount: 30, memberIds: ["hafiz"] });
  // The visit has been paid by the copy that was just sold. A further copy of the first sale must
  // not claim the visit or its deposit again, so it comes to 106.
  expect(await readCopy()).toEqual([undefined, 106]);
});

// The sale has two discounts, 20% on the bill and 10 from the catalogue. They were granted to this
// customer, so they survive a change of line but not a change of person.
test("the copy of a voided sale keeps its discounts when its only line is exchanged, and lets them go with the customer", async () => {
  const [holder, other] = [await addCustomer(), await addCustomer()];
  const { store, till, cart, choose, pay, settled } = openTill();
  const { discount } = discountOf({ discountOfferAmount: 10 });
  const readDiscounts = (getDiscountById: CatalogueLookups["getDiscountById"]) =>
    till.onCatalogueUpdated({ ...catalogueAt(100), getDiscountById });
  readDiscounts(() => discount);
  till.onBillChargesItemEdit({ type: "discount", valueType: "percentage", percentage: 20 });
  till.onCustomerSelected(holder);
  till.onMenuItemClicked(serviceAt(100));
  till.onMenuItemClicked({ classification: "Discount", discount });
  choose("CARD");
  await settled();
  await pay();
  const sale = cart().submittedPayment ?? { paymentId: "none" };
  await voidPayment(sale);
  const copy = () =>
    till.onCurrentCartClonedFromPaymentId(
      sale.paymentId,
      (item) => item,
      () => null,
    );
  till.resetCart();
  // The catalogue no longer has the discount, so just the 20% is left on 100, which gives 80, and
  // the missing one is named.
  readDiscounts(() => null);
  await copy();
  expect(cart().evaluatedCart.totalPayableAmount).toBe(80);
  expect(store.getState().notifications).toMatchObject([{ title: "Discount not found", children: "Offer" }]);

  till.resetCart();
  // An inactive discount still counts for the copy, as it was valid when the sale was made: 100
  // less 20 less 10 is 70.
  readDiscounts(() => discount && { ...discount, status: "inactive" });
  await copy();
  expect(cart().evaluatedCart.totalPayableAmount).toBe(70);
  // The cart is empty for a moment between the two lines, and that must not drop the discounts:
  // 200 less 40 less 10 is 150.
  till.onCartItemRemoved(0);
  till.onMenuItemClicked(serviceAt(200));
  expect(cart().evaluatedCart.totalPayableAmount).toBe(150);
  till.onCartItemRemoved(0);
  till.onNoteUpdated("For her");
  // With no line left, choosing somebody else starts a new sale, so the full 200 is due and the
  // note is gone.
  till.onCustomerSelected(other);
  till.onMenuItemClicked(serviceAt(200));
  expect([cart().evaluatedCart.totalPayableAmount, cart().note]).toEqual([200, undefined]);
});

// An empty cart can mean two things: a sale that was given up, or one that has not begun. What was
// entered on the first must not reach the next customer, while a note on the second was meant for
// her.
test("once all lines are taken off, the next customer gets a sale of her own; one that has not begun is hers", async () => {
  const [first, next] = [await addCustomer(), await addCustomer()];
  const { store, till, cart } = openTill();
  // Puts a picked date and a cash payment on the cart before its line is removed, so that there is
  // something left over that must not be carried on.
  const giveUp = () => {
    till.onMenuItemClicked(serviceAt(100));
    till.onPaymentDateSelected(2);
    till.onCashPaymentAdded(50);
    till.onCartItemRemoved(0);
  };
  till.onCustomerSelected(first);
  till.onMenuItemClicked(serviceAt(5));
  const saved = await till.onCurrentCartShelved();
  if (saved) await till.onShelvedCartContinue(saved);
  till.onCartItemRemoved(0);
  giveUp();
  till.onCustomerSelected(next);
  expect(cart()).toMatchObject({ payments: [], customer: { customerId: next.customerId } });
  expect(cart().checkoutDate).toBeGreaterThan(2);
  // The new sale needs its own cartId, since under the old one it would overwrite the saved cart
  // or be taken for it.
  expect(cart().cartId).not.toBe(saved?.cartId);
  expect(store.getState()).toMatchObject({ savedCopy: null, isPaymentDatePicked: false });

  till.resetCart();
  // No line has been on this cart yet, so choosing a customer keeps the note. After giveUp the
  // same step clears it.
  till.onPrivateNoteUpdated("Knows the owner");
  till.onCustomerSelected(first);
  expect(cart().privateNote).toBe("Knows the owner");
  till.onCustomerDeselected();
  till.onPrivateNoteUpdated("A walk-in");
  giveUp();
  till.onCustomerSelected(next);
  expect(cart()).toMatchObject({ payments: [], privateNote: "" });
});

// The first sale uses the deposit up, so the second bill is saved without it. Voiding the first
// sale sets it free, which the saved cart can learn only when it is opened again.
test("a deposit that a voided sale sets free comes off a saved cart, and one that waits is told", async () => {
  const { request, addDeposit } = await storeBookingWithDeposit();
  const { store, till, cart, choose, pay } = openTill();
  await till.onAppointmentDeeplinked(request);
  till.onMenuItemClicked(serviceAt(100));
  choose("CARD");
  await pay();
  const first = cart().submittedPayment ?? { paymentId: "none" };
  await till.onAppointmentDeeplinked(request);
  await till.onAwaitedCartAccepted();
  const saved = await till.onCurrentCartShelved();
  await voidPayment(first);
  // A pending deposit is not money received. It must be announced but not taken off, so the sum
  // below is 30 and not 60.
  const { payment: waiting } = await addDeposit({ status: "PENDING" });
  expect(store.getState().notifications).toEqual([]);
  if (saved) await till.onShelvedCartContinue(saved);
  await expect.poll(() => cart().evaluatedCart.totalPreviousPaidAmount).toBe(30);
  // Looks for the banner alone, because a change in the deposits can raise a notification of its
  // own.
  const isWaiting = () => store.getState().notifications.some(({ variant }) => variant === "banner");
  expect(isWaiting()).toBe(true);
  till.resetCart();
  expect(isWaiting()).toBe(false);
  await till.onAppointmentDeeplinked(request);
  expect(isWaiting()).toBe(true);
  await voidPayment(waiting);
  // The waiting deposit has been voided elsewhere, and the till notices when it comes back into
  // view.
  till.onTillShownAgain();
  await expect.poll(isWaiting).toBe(false);
});

// These vouchers do not lower the price, which makes it easy to overlook their use. The total
// stays at 100 while the count goes from 2 to 1, and back to 2 with the void.
test.each(["third-party", "bundle"] as const)(
  "a %s voucher takes nothing off, but its use is counted, and given back by a void",
  async (type) => {
    const { customerId } = await addCustomer();
    const voucher = { voucher: { ...GIFT_VOUCHER, type }, count: 2 };
    await setCustomerRedeemableVoucher({ businessId: SALON, customerId, action: "add-voucher", voucher });
    // Reads the customer's record anew each time, so the count is the stored one and not the
    // till's copy.
    const readVoucher = async () => (await readCustomer(customerId)).vouchers?.[0];
    const { till, cart, choose, pay, settled } = openTill();
    till.onCustomerSelected({ customerId });
    till.onMenuItemClicked(serviceAt(100));
    const redeemableVoucherItem = await readVoucher();
    till.onMenuItemClicked({
      classification: "Voucher",
      redeemableVoucherItem,
      option: { voucherRedeem: true },
    });
    await settled();
    choose("CARD");
    await pay();
    const payment = cart().submittedPayment ?? { paymentId: "none" };
    expect([payment.totalPayableAmount, (await readVoucher())?.count]).toEqual([100, 1]);
    await voidPayment(payment);
    expect((await readVoucher())?.count).toBe(2);
  },
);

// Picked credit is a split of one exact amount. The extra line raises the amount due from 20 to
// 25, so the pick of 20 no longer fits and has to be made again.
test("credit that was picked goes with another amount due, and all that is hers goes with the customer", async () => {
  const { store, till, cart, choose, settled } = openTill();
  const [holder, other] = [await addHolder(), await addCustomer()];
  till.onCustomerSelected(holder);
  till.onMenuItemClicked(serviceAt(20));
  choose("PROFILE_CREDIT");
  till.onCreditSourcesPicked([{ creditId: "main", amount: 20 }]);
  till.onNoteUpdated("Thank you");
  expect(cart().creditSelections).toHaveLength(1);
  till.onMenuItemClicked(serviceAt(5));
  expect(cart().creditSelections).toBeUndefined();

  till.onMenuItemClicked({ ...serviceAt(5), option: { packageRedeem: true } });
  // Delays the read of the first customer so that its answer comes after the second has been
  // chosen. A late answer must not put the first customer back on the cart.
  await causeFault({ path: holder.customerId, kind: "delay", milliseconds: 300 });
  const lateRead = till.getCustomerDetails();
  till.onCustomerSelected({ customerId: other.customerId });
  await Promise.all([lateRead, settled()]);
  // Of the three lines the two bought ones stay, and the one redeemed from her package goes. Her
  // credit is also dropped as the chosen method, since the other customer cannot pay with it.
  expect(cart()).toMatchObject({ customer: { customerName: other.customerName }, items: [{}, {}] });
  expect(store.getState().activeSelectedPaymentMethod).toBeNull();
});

test("her card shows what she has been given since she was chosen, and nobody waits for it", async () => {
  const { store, till, cart, settled } = openTill();
  const { customerId } = await addHolder();
  till.onCustomerSelected({ customerId });
  await settled();
  const customer = { customerId, credit: 70 };
  // Changes the record behind the till's back, so the customer on the cart is out of date until
  // her card is opened.
  await setCustomerRedeemableCredit({ businessId: SALON, customerId, action: "set-credit", customer });
  till.onCustomerCardClicked();
  // Checked right after the click and without waiting: the new read must run in the background and
  // not cover the card with a loading state.
  expect(store.getState().isCustomerDetailsLoading).toBe(false);
  await expect.poll(() => cart().customer?.credit).toBe(70);
});

// The settings can change while a sale is open, so the choice is checked against them again and
// cleared, and the cashier has to choose another.
test("a method that is switched off is no longer chosen", () => {
  const { store, till, choose } = openTill();
  choose("CARD");
  const card = { referenceId: "CARD", name: "CARD", type: "system", disabled: true } as const;
  till.onPosSettingsUpdated({ customPaymentMethods: [card] });
  expect(store.getState().activeSelectedPaymentMethod).toBeNull();
});

test("a fresh cart takes the default pattern and programme, which never replace a pattern chosen by hand", () => {
  const { till, cart } = openTill();
  till.onCommissionPatternSelected({ patternId: "chosen" });
  till.onDefaultCommissionPatternUpdated({ patternId: "default" });
  till.onRewardProgramSettingsUpdated({ programId: "first" });
  // onCurrentCartReset keeps the pattern that was chosen by hand; resetCart further down starts
  // afresh with the defaults that have arrived meanwhile.
  till.onCurrentCartReset();
  expect(cart().commissionPattern?.patternId).toBe("chosen");
  till.resetCart();
  expect(cart()).toMatchObject({
    commissionPattern: { patternId: "default" },
    rewardProgram: { programId: "first" },
  });
});

// Catalogue, pattern and tax are read in the background and can arrive after the first line has
// been added. Such a late answer still belongs to the sale, but one that comes well after its
// start is for the next.
test("what is read when a sale begins holds for it, and later news for the next one", () => {
  const { store, till, cart } = openTill({ posSettings: { defaultTaxRate: 6 } });
  const read = (price: number, patternId: string, defaultTaxRate: number) => {
    till.onCatalogueUpdated(catalogueAt(price));
    till.onDefaultCommissionPatternUpdated({ patternId });
    till.onPosSettingsUpdated({ defaultTaxRate });
  };
  // Collects in one list what may follow a read: the unit prices, the pattern and the tax rate. An
  // empty cart gives just the last two.
  const follows = () => [
    ...cart().items.map(({ unitPrice }) => unitPrice),
    cart().commissionPattern?.patternId,
    cart().tax.percentage,
  ];
  read(100, "old", 6);
  read(100, "default", 6);
  expect(follows()).toEqual(["default", 6]);
  for (const price of [100, 100]) till.onMenuItemClicked(serviceAt(price));
  till.onCartItemClicked(1);
  // A price typed in by hand must withstand the reads below: this line stays at 70 while the other
  // goes to 110.
  till.onActiveCartItemUpdated({ unitPrice: 70 });
  till.onActiveCartItemSaveToCart();
  // The first line is open in its editor when the price changes. Saving the editor's copy must not
  // bring back the old 100.
  till.onCartItemClicked(0);
  read(110, "new", 8);
  till.onActiveCartItemSaveToCart();
  expect(follows()).toEqual([110, 70, "new", 8]);
  // Moves the start of the sale back by 60, which puts the next read outside the time in which
  // answers still count for this sale.
  store.setState({ saleBegunAt: store.getState().saleBegunAt - 60 });
  read(120, "newest", 9);
  expect(follows()).toEqual([110, 70, "new", 8]);
  till.onNoteUpdated("Thank you");
  // Removes index 0 repeatedly, because the remaining lines move up. Once the cart is empty the
  // values that were held back apply, while the note stays.
  for (const _ of cart().items) till.onCartItemRemoved(0);
  expect(follows()).toEqual(["newest", 9]);
  expect(cart().note).toBe("Thank you");
});

test("a booking is sold at the prices that hold when it arrives", async () => {
  const { bookingId } = await storeBooking({ cart: { items: [{ id: "cut", price: { amount: 88 } }] } });
  const { till, cart } = openTill();
  till.onCatalogueUpdated(catalogueAt(88));
  // Not awaited yet, so the price list changes from 88 to 108 while the booking is on its way. The
  // line must take 108, although the booking itself carries 88.
  const opened = till.onAppointmentDeeplinked({ bookingId, branchId: BRANCH });
  till.onCatalogueUpdated(catalogueAt(108));
  await opened;
  expect(cart().items).toMatchObject([{ unitPrice: 108 }]);
});

// The discount takes off 10 and the voucher 1, so each total below shows which of the two is
// counted and at what value.
test("a discount follows its list from the first press, and leaves with it; a voucher stays", () => {
  const { store, till, cart } = openTill();
  const { discount } = discountOf({ discountOfferAmount: 10 });
  till.onMenuItemClicked({ classification: "Discount", discount });
  const voucher = voucherOf({ discountOfferAmount: 1 }).voucher;
  till.onMenuItemClicked({
    classification: "Voucher",
    redeemableVoucherItem: voucher,
    option: { voucherRedeem: true },
  });
  // Delivers a catalogue in which the discount has the given fields changed, and returns the
  // cart's total discount after it: 21 for an offer of 20, or 1 when just the voucher is left.
  const readDiscount = (fields?: Partial<Discount>) => {
    const getDiscountById = () => (discount && fields ? { ...discount, ...fields } : null);
    till.onCatalogueUpdated({ ...catalogueAt(100), getDiscountById });
    return cart().evaluatedCart.totalDiscountAmount;
  };
  till.onCatalogueUpdated(catalogueAt(100));
  till.onMenuItemClicked(serviceAt(100));
  expect(cart().evaluatedCart.totalDiscountAmount).toBe(11);
  // Its dialog is open meanwhile.
  till.onMenuItemEditActionClicked({ classification: "Discount", discount });
  // The cart and the open dialog both have to take the new value, or saving the dialog could
  // restore the old one.
  expect(readDiscount({ discountOfferAmount: 20 })).toBe(21);
  expect(store.getState().activeDiscountItem?.discount?.discountOfferAmount).toBe(20);
  store.setState({ saleBegunAt: store.getState().saleBegunAt - 60 });
  // The sale now counts as begun earlier, so the news of 30 is held back and the total stays at
  // 21. Exchanging the only line begins a new sale, which takes it: 30 and 1 make 31.
  expect(readDiscount({ discountOfferAmount: 30 })).toBe(21);
  till.onCartItemRemoved(0);
  till.onMenuItemClicked(serviceAt(100));
  expect(cart().evaluatedCart.totalDiscountAmount).toBe(31);
  // A discount that becomes inactive leaves even a running sale. Its dialog closes too, as there
  // is nothing left to edit.
  expect(readDiscount({ status: "inactive" })).toBe(1);
  expect(store.getState().activeModal).toBeNull();
});

// The offer puts a free item on the cart before the customer has chosen anything. Counting that as
// the start would date the sale too early and hold back prices that should still apply.
test("a sale begins with the first item that is chosen, not with one that an offer gives", () => {
  const { store, till, cart } = openTill();
  const gift = {
    type: "complimentary-item",
    discountOfferItem: { itemId: "mask", itemName: "Mask" },
  } as const;
  till.onMenuItemClicked({ classification: "Discount", discount: discountOf(gift).discount });
  expect(cart().items).toHaveLength(1);
  const madeAt = cart().checkoutDate - 60;
  // Sets the cart's date back by 60, so that a new date given by the first chosen item can be told
  // from the old one.
  store.setState({ currentCart: { ...cart(), checkoutDate: madeAt } });
  till.onMenuItemClicked(serviceAt(100));
  till.onCatalogueUpdated(catalogueAt(110));
  expect(cart().items[0]?.unitPrice).toBe(110);
  expect(cart().checkoutDate).toBeGreaterThan(madeAt);
});

// The first till saves without tax or charges. When the cart is opened under the settings, 100
// plus 5% is 105, and 6% tax makes 111.30.
test("a cart that was saved before the settings were read takes them when it comes back", async () => {
  const early = openTill({ posSettings: null });
  early.till.onMenuItemClicked(serviceAt(100));
  const saved = await early.till.onCurrentCartShelved();
  const posSettings = {
    defaultTaxRate: 6,
    additionalCharges: [{ valueType: "percentage" as const, percentage: 5 }],
  };
  const { till, cart } = openTill({ posSettings });
  if (saved) await till.onShelvedCartContinue(saved);
  expect(cart().evaluatedCart.totalPayableAmount).toBe(111.3);
});

test("a line is edited on a copy, and a top-up keeps its purpose", () => {
  const { till, cart } = openTill();
  till.onMenuItemClicked({ classification: "Topup", topUpValue: 50 });
  till.onCartItemClicked(0);
  // The purpose is changed and then cleared in the editor. A cleared purpose must fall back to
  // "top-up" when the line is saved, and not leave it without one.
  till.onActiveCartItemUpdated({ purposeId: "reward-pts-redemption" });
  till.onActiveCartItemUpdated({ purposeId: undefined, quantity: 2 });
  // The quantity is 2 in the editor alone, so the cart still counts 50. Saving makes it 100.
  expect(cart().evaluatedCart.totalNetAmount).toBe(50);
  till.onActiveCartItemSaveToCart();
  expect(cart()).toMatchObject({ items: [{ purposeId: "top-up" }], evaluatedCart: { totalNetAmount: 100 } });
  till.onCartItemClicked(0);
  till.onCartItemRemoved(0);
  // The line was removed while its editor was open. Saving the editor must not bring it back.
  till.onActiveCartItemSaveToCart();
  expect(cart().items).toEqual([]);
});

// A till can stand open overnight. Payments should carry the day they are made, but a date the
// cashier picked has to win over both the first line and the new day.
test("a sale is dated by its first line, or by the day that has begun since, unless a date was picked", async () => {
  const { store, till, cart, choose, pay } = openTill();
  // Sets the cart's date to 1, long past, so that a renewed date shows as a greater number.
  const standSinceYesterday = () => store.setState({ currentCart: { ...cart(), checkoutDate: 1 } });
  standSinceYesterday();
  till.onMenuItemClicked(serviceAt(5));
  expect(cart().checkoutDate).toBeGreaterThan(1);
  standSinceYesterday();
  till.onDayBegun();
  expect(cart().checkoutDate).toBeGreaterThan(1);
  till.resetCart();
  till.onPaymentDateSelected(2);
  till.onMenuItemClicked(serviceAt(5));
  till.onDayBegun();
  expect(cart().checkoutDate).toBe(2);

  // The computer has just woken, with a voucher on the bill that expired overnight.
  till.resetCart();
  till.onMenuItemClicked(serviceAt(5));
  choose("CARD");
  standSinceYesterday();
  // The total on screen says 4 while the line costs 5. Paying on a new day counts again, and since
  // the amount differs from what was shown, this first press must not record a sale.
  const evaluatedCart = { ...cart().evaluatedCart, totalUnpaidAmount: 4 };
  store.setState({ currentCart: { ...cart(), evaluatedCart } });
  await pay();
  expect(cart().submittedPayment).toBeFalsy();
  // The date is old again, but the amount is now right, so this press pays and the payment carries
  // the current date.
  standSinceYesterday();
  await pay();
  expect(cart().submittedPayment?.createdAt).toBeGreaterThan(1);
});

test("a booking or a payment that cannot be read says so and leaves the cart", async () => {
  const { store, till, cart } = ringUpCash();
  // Kept for comparison with toBe further down, which demands the very same object, so a failed
  // read may not even replace the cart with an equal one.
  const before = cart();
  // The cart already has a line, so the store asks before it replaces it. Both requests fail to be
  // read, and each must leave one notification, no open dialog and no loading state.
  await till.onAppointmentDeeplinked({ bookingId: "none", branchId: "bangsar" });
  expect(store.getState().activeModal).toBe("confirm-deeplink");
  await till.onAwaitedCartAccepted();
  await till.onCurrentCartClonedFromPaymentId(
    "seri-melati|none",
    (item) => item,
    () => null,
  );
  await till.onAwaitedCartAccepted();
  expect(cart()).toBe(before);
  expect(store.getState()).toMatchObject({
    activeModal: null,
    isCurrentCartLoading: false,
    notifications: [{}, {}],
  });
});

test("a booking of another branch stays out of the cart, and the till names the branch to change to", async () => {
  const { store, till, cart } = openTill();
  const before = cart();
  const request = { bookingId: "1", branchId: "gurney", branchName: "Gurney" };
  // Asked twice, but the list below has one entry: the banner has a fixed toastId, so the second
  // takes the place of the first.
  for (const _ of ["once", "again"]) await till.onAppointmentDeeplinked(request);
  expect(cart()).toBe(before);
  expect(store.getState().notifications).toMatchObject([{ toastId: "other-branch", variant: "banner" }]);
});

// Copying a voided sale corrects it in the books of its branch, so it is refused elsewhere. The
// copy of a paid sale is simply a new sale and may be made at this till.
test("a voided sale of another branch is put right there alone, and a paid one is copied anywhere", async () => {
  const gurney = { branchId: "gurney", name: "Gurney, Penang" };
  const { payment } = await recordSale(
    {
      ...{ paymentId: "create", businessId: SALON, branchId: gurney.branchId, status: "PAID" },
      items: [{ id: "cut", classification: "Service", quantity: 1, unitPrice: 50 }],
    },
    true,
  );
  const { store, till, cart } = openTill();
  // Returns the number of lines that arrived: 1 when the copy was made, 0 when it was refused. The
  // last callback names the branch one could change to, and undefined stands for one that no
  // longer exists.
  const copy = async (branch: typeof gurney | undefined) => {
    till.resetCart();
    await till.onCurrentCartClonedFromPaymentId(
      payment.paymentId,
      (item) => item,
      () => branch,
    );
    return cart().items.length;
  };
  expect(await copy(gurney)).toBe(1);
  await voidPayment(payment);
  expect(await copy(gurney)).toBe(0);
  expect(store.getState().notifications).toMatchObject([{ title: "This payment belongs to Gurney, Penang" }]);
  // Nobody can change to a branch that is gone.
  expect(await copy(undefined)).toBe(1);
});

test("a new order takes nothing over from a sale that has lost its lines, and keeps a visit that had none", async () => {
  const { till, cart } = ringUpCash();
  // The cart still has its line, so the button must leave both the line and the cash on it.
  till.onCreateNewOrderButtonClicked();
  expect(cart()).toMatchObject({ items: [{}], payments: [{}] });
  till.onCurrentCartCloned(cart());
  till.onPrivateNoteUpdated("A walk-in");
  till.onCartItemRemoved(0);
  // Now the line has been removed, so the sale counts as given up and its private note must not go
  // into the new order.
  till.onCreateNewOrderButtonClicked();
  expect(cart().privateNote).toBe("");

  // This visit has no services, so its empty cart has lost nothing. The button must keep the
  // deposit of 30, which would otherwise be missing from the bill.
  const { request } = await storeBookingWithDeposit({ cart: { items: [] } });
  await till.onAppointmentDeeplinked(request);
  till.onCreateNewOrderButtonClicked();
  expect(cart().paymentsFromLinkedBooking).toMatchObject([{ price_amount: 30 }]);
});

test("four view preferences outlast the store, and the cart does not", async () => {
  const { till } = ringUpCash();
  till.onMenuTabSelected("Product");
  till.onBillChargesCardToggled();
  // Polled because the write to storage need not be done at once. toEqual compares the whole
  // entry, so a cart or a fifth field that slipped into storage would fail here.
  await expect
    .poll(() => JSON.parse(localStorage.getItem("tessaro-checkout-persistent-store") ?? "{}"))
    .toEqual({
      version: 1,
      state: {
        selectedMenuTab: "Product",
        selectedMenuTabVariant: "category",
        redeemablePackageItemsPreferences: "byItem",
        isEvaluatedBalanceCardExpanded: true,
      },
    });
  // A new till reads the entry back. The toggled card is stored as isEvaluatedBalanceCardExpanded
  // but read here as isBillChargesCardExpanded, so both names have to be kept in step.
  expect(openTill().till).toMatchObject({
    selectedMenuTab: "Product",
    isBillChargesCardExpanded: true,
    currentCart: { items: [] },
  });
});
