import { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { CheckoutCart } from "../../../contracts/records/CheckoutCart.ts";
import type { PaymentMethodEntry, PosSettings } from "../../../contracts/records/PosSettings.ts";
import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";

export const DEFAULT_PAYMENT_METHODS: readonly PaymentMethodEntry[] = (
  [
    [PAYMENT_METHOD.CASH, "cash"],
    [PAYMENT_METHOD.BANK_TRANSFER, "bank"],
    [PAYMENT_METHOD.CARD, "card"],
    [PAYMENT_METHOD.E_WALLET, "eWallet"],
    [PAYMENT_METHOD.PROFILE_BALANCE, "balance"],
    [PAYMENT_METHOD.PROFILE_CREDIT, "credit"],
    [PAYMENT_METHOD.REDEMPTION, "redempt"],
    [PAYMENT_METHOD.REWARD_PTS, "rewardPts"],
    [PAYMENT_METHOD.OTHER, "other"],
  ] as const
).map(([referenceId, iconName]) => ({ referenceId, name: referenceId, iconName, type: "system" }));

/** The methods that draw on what a customer holds. */
export const CUSTOMER_PAYMENT_METHODS: readonly string[] = [
  PAYMENT_METHOD.PROFILE_BALANCE,
  PAYMENT_METHOD.PROFILE_CREDIT,
  PAYMENT_METHOD.REDEMPTION,
  PAYMENT_METHOD.REWARD_PTS,
];

/** What a payment records of a method: its reference, or else its name, also where that is a code of the system's. */
export const getRecordedMethod = ({ referenceId, name }: PaymentMethodEntry): string =>
  referenceId || (Object.hasOwn(PAYMENT_METHOD, name) ? `${name} (custom)` : name);

/** The merchant's methods in their order, then the system methods that their list does not name. */
export function getAvailablePaymentMethods({
  customPaymentMethods,
  hasCustomer,
  rewardProgram,
}: {
  customPaymentMethods?: readonly PaymentMethodEntry[] | null;
  hasCustomer: boolean;
  rewardProgram?: Pick<RewardProgram, "redeemableAsCashDiscount"> | null;
}): PaymentMethodEntry[] {
  const stored = (customPaymentMethods ?? []).map(withReference).filter(({ referenceId }) => referenceId);
  const named = new Set(stored.map(({ referenceId }) => referenceId));
  return [
    ...stored.filter(({ disabled }) => !disabled),
    ...DEFAULT_PAYMENT_METHODS.filter(({ referenceId }) => !named.has(referenceId)),
  ]
    .filter(
      ({ referenceId }) =>
        referenceId !== PAYMENT_METHOD.REWARD_PTS || rewardProgram?.redeemableAsCashDiscount,
    )
    .map((method) => ({
      ...method,
      disabled: !hasCustomer && CUSTOMER_PAYMENT_METHODS.includes(method.referenceId),
    }));
}

/** The methods that can be chosen for a cart. */
export const listMethodsFor = (
  { customer, rewardProgram }: CheckoutCart,
  settings: PosSettings | null | undefined,
): PaymentMethodEntry[] =>
  getAvailablePaymentMethods({
    customPaymentMethods: settings?.customPaymentMethods,
    hasCustomer: Boolean(customer?.customerId),
    rewardProgram,
  });

function withReference(method: PaymentMethodEntry): PaymentMethodEntry {
  if (method.referenceId) return method;
  const recorded = getRecordedMethod(method);
  return { ...method, referenceId: recorded, name: recorded };
}
