// Whatever a cashier presses, in whatever order. A failure prints its seed and the shortest run that shows it.
import * as fc from "fast-check";
import { expect, test } from "vitest";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import { getProduct, listProducts } from "../../../catalogue/records/productCalls.ts";
import { voidPayment } from "../../../payments/records/paymentWrites.ts";
import { readCustomer } from "../../../testing/customerTestTools.ts";
import { addHolder, GIFT_VOUCHER, openTill, SALE_HELPERS } from "../../../testing/openTill.ts";
import { serviceAt, sumCents, toCents } from "../../../testing/saleTestTools.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { autoAllocateCreditSources, listCreditSources } from "../../records/payment/creditSources.ts";
import { describePayButton } from "../../records/payment/describePayButton.ts";
import { createPartialLine, getAmountDue } from "../../records/payment/paymentLines.ts";
import { describeSale } from "./paymentActions.ts";

const PROGRAM: RewardProgram = {
  programId: "points",
  redeemableAsCashDiscount: true,
  pointToCashRate: 10,
  conditions: {
    collection: [
      { itemType: "Service", itemIds: ["ALL"], pointsOnPurchaseType: "PERCENTAGE", pointsOnPurchase: 35 },
    ],
    redemption: [{ itemType: "Service", itemIds: ["ALL"], redemptionPoints: 120 }],
  },
};
/** Nobody can be sold a bundle without its contents. */
const BUNDLE: CataloguePackage = {
  packageId: "facial-5",
  type: "bundle",
  items: [{ type: "Service", id: "face-3", count: 5 }],
};
const CREDIT: CataloguePackage = {
  packageId: "credit-500",
  type: "credit",
  items: [{ type: "Topup", id: "", count: 1, unit_p_amount: 500 }],
};
const METHODS = ["CASH", "CARD", "PROFILE_CREDIT", "PROFILE_BALANCE", "REWARD_PTS"];

type Counter = ReturnType<typeof openTill> & { holder: Customer; productId: string };

function editFirstLine({ till }: Counter, fields: Parameters<Counter["till"]["onActiveCartItemUpdated"]>[0]) {
  till.onCartItemClicked(0);
  till.onActiveCartItemUpdated(fields);
  till.onActiveCartItemSaveToCart();
}

/** Each takes a number of cents, as an amount or to choose by. */
const PRESSES = {
  service: ({ till }, n) => till.onMenuItemClicked(serviceAt(n / 100)),
  product: ({ till, productId }, n) =>
    till.onMenuItemClicked({
      classification: "Product",
      product: { productId, price: { amount: n / 100 }, discount: n % 30 },
    }),
  topUp: ({ till }, n) =>
    till.onMenuItemClicked({ classification: n % 2 ? "Topup" : "TopupCredit", topUpValue: n / 100 }),
  package: ({ till }, n) =>
    till.onMenuItemClicked({
      classification: "Package",
      orvellaPackage: { ...(n % 2 ? BUNDLE : CREDIT), price_amount: n / 100 },
    }),
  giveVoucher: ({ till }) => till.onMenuItemClicked({ classification: "Voucher", voucher: GIFT_VOUCHER }),
  redeem: ({ till, holder }) =>
    till.onMenuItemClicked({
      classification: "Service",
      redeemableCreditItem: holder.credits?.[0]?.items?.[0],
    }),
  voucher: ({ till, holder }) =>
    till.onMenuItemClicked({
      classification: "Voucher",
      redeemableVoucherItem: holder.vouchers?.[0],
      option: { voucherRedeem: true },
    }),
  quantity: (counter, n) => editFirstLine(counter, { quantity: n % 5 }),
  purpose: (counter, n) =>
    editFirstLine(counter, { purposeId: n % 2 ? "save-for-later" : "reward-pts-redemption" }),
  remove: ({ till }, n) => till.onCartItemRemoved(n % 3),
  discount: ({ till }, n) =>
    till.onBillChargesItemEdit({ type: "discount", valueType: "amount", amount: n / 100 }),
  customer: ({ till, holder }, n) => (n % 3 ? till.onCustomerSelected(holder) : till.onCustomerDeselected()),
  method: ({ choose }, n) => choose(METHODS[n % METHODS.length] ?? ""),
  cash({ till, choose }, n) {
    choose("CASH");
    till.onCashPaymentAdded(n / 20);
  },
  card: ({ till }, n) =>
    till.onPartialPaymentAdded(createPartialLine({ referenceId: "CARD", name: "CARD" }, n / 300)),
  credit({ till, cart, choose }) {
    choose("PROFILE_CREDIT");
    till.onCreditSourcesPicked(
      autoAllocateCreditSources(
        listCreditSources(cart().customer, "Asia/Kuala_Lumpur"),
        getAmountDue(cart(), "PROFILE_CREDIT"),
      ),
    );
  },
  points({ till, choose }, n) {
    const points = (n % 600) + 1;
    choose("REWARD_PTS");
    till.onPartialPaymentAdded(
      createPartialLine({ referenceId: "REWARD_PTS", name: "" }, points / 10, { rewardPtsRedempted: points }),
    );
    return till.onCashPaymentContinue(SALE_HELPERS);
  },
  async shelve({ till }) {
    const saved = await till.onCurrentCartShelved();
    if (saved) till.onShelvedCartContinue(saved);
  },
  payTwice({ store, till, pay }) {
    const state = store.getState();
    const sale = describeSale(state, "pay-full");
    const { restLine } = describePayButton(sale, state.activeSelectedPaymentMethod);
    if (restLine) till.onPartialPaymentAdded(restLine);
    return Promise.all([pay(), pay()]);
  },
  owe: ({ pay }) => pay("owe-the-rest"),
  reopen: ({ till, cart }) => till.onCurrentCartCloned(cart()),
} satisfies Record<string, (counter: Counter, cents: number) => unknown>;

const NAMES = Object.keys(PRESSES) as (keyof typeof PRESSES)[];
const cents = fc.integer({ min: 1, max: 9000 });
const run = fc.array(fc.tuple(fc.constantFrom(...NAMES), cents), {
  minLength: 4,
  maxLength: 24,
  size: "max",
});

function checkRecord({ payments = [], ...record }: Payment): void {
  expect(sumCents(payments, (line) => line.total)).toBe(toCents(record.totalPayableAmount));
  expect(toCents(record.totalDiscountAmount)).toBeLessThanOrEqual(
    Math.max(toCents(record.totalNetAmount), 0),
  );
  for (const { cashTendered, cashChange, total } of payments) {
    if (cashTendered !== undefined) expect(toCents(cashTendered) - toCents(cashChange)).toBe(toCents(total));
  }
}

test("each record adds up, no cart is written twice, and voids leave stored value and stock as they were", {
  timeout: 240_000,
}, async () => {
  await clearDevice();
  await signIn("aisyah");
  const holder = await addHolder();
  const productId = (await listProducts({ businessId: SALON }))[0]?.productId ?? "";
  async function readHoldings() {
    const { balance = 0, credit, rewardPts, credits, vouchers } = await readCustomer(holder.customerId);
    const { stk_totalAmount, branchInventory } = await getProduct({ businessId: SALON, productId });
    return {
      numbers: [
        balance,
        credit,
        rewardPts,
        stk_totalAmount,
        branchInventory?.map(({ stockLevel }) => stockLevel),
      ],
      credits: credits?.map(({ creditBalance, items, status }) => ({ creditBalance, items, status })),
      vouchers: vouchers?.map(({ count, status }) => ({ count, status })),
    };
  }
  const before = await readHoldings();
  const { sent } = watchCalls();
  let recordedCount = 0;

  const property = fc.asyncProperty(
    run,
    cents,
    fc.constantFrom("always", "never", "onlyWhenPayByCash"),
    async (presses, price, roundingSettings) => {
      const counter = {
        ...openTill({ posSettings: { defaultTaxRate: 6, roundingSettings } }),
        holder,
        productId,
      };
      counter.till.onRewardProgramSettingsUpdated(PROGRAM);
      const recorded = new Map<string, Payment>();
      sent.length = 0;
      for (const [name, n] of [
        ["customer", 1],
        ["service", price],
        ...presses,
        ["method", 1],
        ["payTwice", 0],
      ] as const) {
        await PRESSES[name](counter, n);
        await counter.settled();
        const { submittedPayment } = counter.cart();
        if (submittedPayment) recorded.set(submittedPayment.paymentId, submittedPayment);
      }
      const written: Payment[] = sent
        .filter(({ address }) => address.endsWith("/payments/create"))
        .map(({ body }) => JSON.parse(body).data);
      // The last sale first: it may have used what an earlier one gave.
      for (const payment of [...recorded.values()].reverse()) await voidPayment(payment);
      recordedCount += recorded.size;

      for (const record of written) checkRecord(record);
      // So the platform refused none either: the till knew what the customer held.
      expect(written.map(({ cartId }) => cartId)).toEqual([...recorded.values()].map(({ cartId }) => cartId));
      expect(await readHoldings()).toEqual(before);
    },
  );
  await fc.assert(property, { numRuns: 120 });
  expect(recordedCount).toBeGreaterThan(80);
});
