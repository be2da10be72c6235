import { expect, test } from "vitest";
import type { PaymentMethodEntry } from "../../../contracts/records/PosSettings.ts";
import { getAvailablePaymentMethods } from "./paymentMethods.ts";

const method = (referenceId: string, disabled = false): PaymentMethodEntry => ({
  referenceId,
  name: referenceId,
  type: "custom",
  disabled,
});
const list = (input: Parameters<typeof getAvailablePaymentMethods>[0]) =>
  getAvailablePaymentMethods(input)
    .map(({ referenceId, disabled }) => (disabled ? `(${referenceId})` : referenceId))
    .join(" ");

test("the merchant's order comes first, a switched-off method is gone, and stored value needs a customer", () => {
  const customPaymentMethods = [method("MyPay"), method("OTHER"), method("CARD", true)];
  expect(list({ customPaymentMethods, hasCustomer: false })).toBe(
    "MyPay OTHER CASH BANK_TRANSFER E_WALLET (PROFILE_BALANCE) (PROFILE_CREDIT) (REDEMPTION)",
  );
});

test("points are offered only where the programme allows it, also when the stored list names them", () => {
  const rewardProgram = { programId: "points", redeemableAsCashDiscount: true };
  expect(list({ hasCustomer: true, rewardProgram })).toMatch(/ REDEMPTION REWARD_PTS OTHER$/);
  expect(list({ hasCustomer: true, customPaymentMethods: [method("REWARD_PTS")] })).not.toContain(
    "REWARD_PTS",
  );
});
