/*
 * Pins down which payment methods are offered, in what order, and under which code and name each
 * is recorded. The helpers build merchant entries and flatten the result into one string, so a
 * single comparison covers order, absence and the disabled flag. The last test feeds the recorded
 * codes back through the naming function, so both must agree on them.
 */
import { expect, test } from "vitest";
import type { PaymentMethodEntry } from "../../../contracts/records/PosSettings.ts";
import { namePaymentMethod } from "../../payments/records/namePaymentMethod.ts";
import { getAvailablePaymentMethods } from "./paymentMethods.ts";

const method = (referenceId: string, disabled = false): PaymentMethodEntry => ({
  referenceId,
  name: referenceId,
  type: "custom",
  disabled,
});
/**
 * Brackets mark a method that is listed but cannot be chosen.
 */
const list = (input: Parameters<typeof getAvailablePaymentMethods>[0]) =>
  getAvailablePaymentMethods(input)
    .map(({ referenceId, disabled }) => (disabled ? `(${referenceId})` : referenceId))
    .join(" ");

test("the merchant's order comes first, a switched-off method is gone, and stored value needs a customer", () => {
  const customPaymentMethods = [method("MyPay"), method("OTHER"), method("CARD", true)];
  // CARD is switched off but still counts as named, so the system's own CARD does not come back in
  // its place.
  expect(list({ customPaymentMethods, hasCustomer: false })).toBe(
    "MyPay OTHER CASH BANK_TRANSFER E_WALLET (PROFILE_BALANCE) (PROFILE_CREDIT) (REDEMPTION)",
  );
});

test("points are offered only where the programme allows it, also when the stored list names them", () => {
  const rewardProgram = { programId: "points", redeemableAsCashDiscount: true };
  expect(list({ hasCustomer: true, rewardProgram })).toMatch(/ REDEMPTION REWARD_PTS OTHER$/);
  // Without a programme the points filter, which runs after both lists are joined, drops the
  // stored entry too.
  expect(list({ hasCustomer: true, customPaymentMethods: [method("REWARD_PTS")] })).not.toContain(
    "REWARD_PTS",
  );
});

test("without a reference a method is recorded by its name, and never as one of the system's", () => {
  const named = (name: string, referenceId = "") => ({ ...method(referenceId), name });
  // The entry with neither name nor reference is dropped, which is why CASH comes fifth below.
  const own = [named("GrabPay"), named("Boost"), named("CARD"), named(""), named("Mall voucher", "m_1")];
  const offered = getAvailablePaymentMethods({ customPaymentMethods: own, hasCustomer: false });
  expect(offered.slice(0, 5).map(({ referenceId }) => referenceId)).toEqual([
    "GrabPay",
    "Boost",
    "CARD (custom)",
    "m_1",
    "CASH",
  ]);

  // The prefix shows when a name came from the translation and not from the merchant's entry.
  const read = (name: string | undefined, paymentMethod: string) =>
    namePaymentMethod({ name, paymentMethod }, own, (key) => `the system's ${key}`);
  expect(offered.slice(0, 5).map(({ name, referenceId }) => read(name, referenceId))).toEqual([
    "GrabPay",
    "Boost",
    "CARD",
    "Mall voucher",
    "the system's CASH",
  ]);
  expect(read("CARD", "CARD")).toBe("the system's CARD");
  expect(read("Its old name", "m_1")).toBe("Mall voucher");
  expect(read("", "")).toBe("the system's Unknown");
});
