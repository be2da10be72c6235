// What a way to pay is called, wherever somebody reads it.
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../contracts/records/PosSettings.ts";
import { getRecordedMethod } from "../../checkout/records/paymentMethods.ts";

/** A line of a payment. One by a method of the business's own may name it by its reference alone. */
type PaidBy = Pick<SubPayment, "name" | "paymentMethod">;

/** The business's own methods are called as they are now, and `translate` names the system's. */
export function namePaymentMethod(
  { name, paymentMethod }: PaidBy,
  methods: readonly PaymentMethodEntry[] | undefined,
  translate: (key: string) => string,
): string {
  const recorded = paymentMethod || name;
  if (!recorded) return translate("Unknown");
  const own = methods?.find((method) => method.type === "custom" && getRecordedMethod(method) === recorded);
  return own?.name || translate(name || recorded);
}

/** As `useNamePaymentMethod` returns it. */
export type NamePaymentMethod = (line: PaidBy) => string;

export function namePaymentMethods(
  { payments, paymentMode }: Payment,
  nameMethod: NamePaymentMethod,
): string {
  const lines = (payments ?? []).filter((line) => line?.name || line?.paymentMethod);
  return (lines.length > 0 ? lines : [{ paymentMethod: paymentMode }]).map(nameMethod).join(", ");
}
