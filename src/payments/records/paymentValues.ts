// What the dashboard makes of the values that payments carry.
import { PAYMENT_LOCATION, PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";

export const PAYMENT_STATUS_OPTIONS = toOptions(PAYMENT_STATUS);
export const PAYMENT_PURPOSE_OPTIONS = toOptions(PAYMENT_PURPOSE);
export const PAYMENT_LOCATION_OPTIONS = toOptions(PAYMENT_LOCATION);

/** The date of the payment, in Unix seconds. */
export const getPaymentCreatedAt = ({ createdAt }: Payment): number | undefined => createdAt;

/** When the payment was entered: people may change its date, not this. In Unix seconds. */
export const getPaymentActualCreatedAt = ({ actualCreatedAt, createdAt }: Payment): number | undefined =>
  actualCreatedAt || createdAt;

function toOptions<Value extends string>(values: Record<string, Value>) {
  return Object.values(values).map((value) => ({ label: value, value }));
}
