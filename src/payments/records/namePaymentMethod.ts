// What a way to pay is called, wherever somebody reads it.
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../contracts/records/PosSettings.ts";

/** A line of a payment. One by a method of the business's own may name it by its reference alone. */
type PaidBy = Pick<SubPayment, "name" | "paymentMethod">;

/** The business's own methods are called as they were entered, and `translate` names the system's. */
export function namePaymentMethod(
  { name, paymentMethod }: PaidBy,
  methods: readonly PaymentMethodEntry[] | undefined,
  translate: (key: string) => string,
): string {
  const recorded = name || paymentMethod || "";
  const own = methods?.find(
    (method) => method.type === "custom" && [method.referenceId, method.name].includes(recorded),
  );
  return own?.name || translate(recorded);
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
