import i18next from "i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { SubPayment } from "../../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { PAYMENT_SUBMISSION_MODE } from "./buildSalePayment.ts";
import {
  findBillObstacle,
  findSaleObstacle,
  type SaleAtTill,
  type SaleObstacle,
} from "./findSaleObstacle.ts";
import { createPartialLine, getAmountDue, getUnpaidAmount } from "./paymentLines.ts";

interface PayButton {
  canPay: boolean;
  canPayPart: boolean;
  text: string;
  /** Why it cannot be paid yet, unless the page says so by itself. */
  reason: SaleObstacle | undefined;
  /** Pays what is left of a part-paid bill. It takes the place of the method's earlier line, and of its change. */
  restLine: SubPayment | undefined;
}

/** What the pay button does for the bill as it is, with the chosen method. */
export function describePayButton(
  sale: Omit<SaleAtTill, "paymentSubmissionMode" | "selectedPaymentMethod">,
  method: PaymentMethodEntry | null,
): PayButton {
  const { cart, currency } = sale;
  const unpaid = getUnpaidAmount(cart);
  const isPartPaid = cart.payments.length > 0;
  const obstacle = findSaleObstacle({
    ...sale,
    paymentSubmissionMode: PAYMENT_SUBMISSION_MODE.PAY_FULL,
    selectedPaymentMethod: method?.referenceId,
  });
  const isUnpaid = obstacle?.kind === "unpaid";
  const due = method && cart.items.length > 0 ? getAmountDue(cart, method.referenceId) : 0;
  // Points need their calculator.
  const paysRest = isPartPaid && isUnpaid && method && method.referenceId !== PAYMENT_METHOD.REWARD_PTS;
  return {
    canPay: method !== null && (obstacle === undefined || isUnpaid),
    canPayPart: unpaid !== 0 && due > 0 && obstacle?.kind !== "held" && findBillObstacle(sale) === undefined,
    text: writeText(unpaid, isPartPaid, currency),
    reason: obstacle && UNSPOKEN.includes(obstacle.kind) ? undefined : obstacle,
    restLine: paysRest ? createPartialLine(method, due) : undefined,
  };
}

const UNSPOKEN: readonly SaleObstacle["kind"][] = ["recorded", "empty", "unpaid"];

function writeText(unpaid: number, isPartPaid: boolean, currency: string | undefined): string {
  const amount = formatMoney(Math.abs(unpaid), currency);
  if (isPartPaid) return unpaid > 0 ? i18next.t("PayRemainingBalance", { amount }) : i18next.t("Continue");
  // The deposit was larger than the bill.
  return unpaid < 0 ? i18next.t("ReturnAmount", { amount }) : i18next.t("PayFull", { amount });
}
