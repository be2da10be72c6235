import { get, useFormState, useWatch } from "react-hook-form";
import { fieldAt } from "./fieldPath.ts";

const RULES = {
  p_online_deposit: ["p_online_deposit_perc", "p_online_deposit_amt"],
  p_online_full: ["p_upfront_disc", "p_tax_perc", "p_other_charges", "recipientEmail", "recipientPhoneNo"],
};

export type PaymentRules = Record<keyof typeof RULES, boolean>;

/**
 * Whose rules are on the screen: the online payments that are on, and one that is off as long as an error in its rules
 * refuses the save.
 */
export function useShownPaymentRules(path?: string): PaymentRules {
  const { errors } = useFormState();
  const [hasDeposit, hasFullPayment] = useWatch({
    name: [fieldAt(path, "p_online_deposit"), fieldAt(path, "p_online_full")],
  });
  const hasFault = (method: keyof typeof RULES) =>
    RULES[method].some((rule) => get(errors, fieldAt(path, rule)) !== undefined);
  return {
    p_online_deposit: hasDeposit === true || hasFault("p_online_deposit"),
    p_online_full: hasFullPayment === true || hasFault("p_online_full"),
  };
}
