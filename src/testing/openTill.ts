// For tests: the checkout's store against the local platform. Somebody has to be signed in.
import { vi } from "vitest";
import type { PosSettings } from "../../contracts/records/PosSettings.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import { createCheckoutStore } from "../checkout/pages/store/createCheckoutStore.ts";
import type { PAYMENT_SUBMISSION_MODE } from "../checkout/records/payment/buildSalePayment.ts";
import {
  setCustomerRedeemableCredit,
  setCustomerRedeemableVoucher,
} from "../customers/records/redeemables/redeemableCalls.ts";
import { callListAllPayments } from "../payments/records/paymentCalls.ts";
import { addCustomer, BRANCH, readCustomer } from "./customerTestTools.ts";
import { SALON } from "./sessionTestTools.tsx";

export const SALE_HELPERS = { getMemberById: () => null };

export function openTill({
  posSettings = {},
  seesAllPayments = true,
}: {
  posSettings?: PosSettings | null;
  seesAllPayments?: boolean;
} = {}) {
  const navigate = vi.fn();
  const kickDrawer = vi.fn();
  const store = createCheckoutStore({
    business: { businessId: SALON, name: "Seri Melati", currency: "myr" },
    branch: { branchId: BRANCH, name: "Bangsar" },
    posSettings,
    navigate,
    checkoutCallbacksRef: { current: { seesAllPayments, onCashPaymentCompleted: kickDrawer } },
  });
  const till = store.getState();
  return {
    store,
    till,
    navigate,
    kickDrawer,
    cart: () => store.getState().currentCart,
    choose: (referenceId: string) =>
      till.onPaymentMethodClicked({ referenceId, name: referenceId, type: "system" }),
    pay: (submissionMode: PAYMENT_SUBMISSION_MODE = "pay-full") =>
      till.onPaymentSubmitted({ submissionMode, ...SALE_HELPERS }),
    /** Resolves once the cart's customer has been read. */
    settled: () =>
      new Promise<void>((resolve) => {
        if (!store.getState().isCustomerDetailsLoading) return resolve();
        store.subscribe((state) => state.isCustomerDetailsLoading || resolve());
      }),
  };
}

export const listPaymentsOf = (cartId: string) =>
  callListAllPayments({ businessId: SALON, filters: [{ key: "cartId", operator: "=", value: cartId }] });

export const GIFT_VOUCHER: Voucher = {
  voucherId: "test-gift",
  name: "RM 50 gift",
  type: "whole-bill-discount",
  discountOfferValueType: "amount",
  discountOfferAmount: 50,
};

/** Holds 3 cuts, credit of 100 and a main 20, 500 points and two uses of a voucher. */
export async function addHolder() {
  const { customerId } = await addCustomer();
  const place = { businessId: SALON, customerId };
  const grant = (credit: Partial<CustomerCredit>) =>
    setCustomerRedeemableCredit({ ...place, action: "add-package", credit });
  await grant({
    packageName: "Cuts",
    items: [{ id: "cut", name: "Cut", type: "Service", count: 3, ori_count: 3 }],
  });
  await grant({ packageName: "Credit", creditBalance: 100, originalCreditBalance: 100 });
  await setCustomerRedeemableCredit({ ...place, action: "set-credit", customer: { customerId, credit: 20 } });
  await setCustomerRedeemableCredit({
    ...place,
    action: "set-reward-pts",
    customer: { customerId, rewardPts: 500 },
  });
  await setCustomerRedeemableVoucher({
    ...place,
    action: "add-voucher",
    voucher: { voucher: GIFT_VOUCHER, count: 2 },
  });
  return readCustomer(customerId);
}
