// Whether a cart can be recorded, and why not.
import i18next from "i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { PackageItem } from "../../../../contracts/records/CataloguePackage.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { hasEnded } from "../../../../rules/redeemables.ts";
import { isHandedOut, isKeptForCustomer } from "../../../../rules/saleItems.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { isPriceOpen } from "../cart/buildCartItem.ts";
import { toMoney } from "../cart/money.ts";
import { isRedeemed } from "../cart/recomputeCartItem.ts";
import { buildPaymentModeAndLines, PAYMENT_SUBMISSION_MODE, type Sale } from "./buildSalePayment.ts";
import { getPaidBy, getUnpaidAmount, sumPaymentLines } from "./paymentLines.ts";
import {
  drawsOnStoredValue,
  findChargedHolding,
  findShortage,
  getPointsOf,
  isPaidInPoints,
} from "./storedValueUse.ts";

export interface SaleObstacle {
  /** "unpaid" means that nothing else is wrong: taking the rest of the money clears it. */
  kind:
    | "recorded"
    | "empty"
    | "settings"
    | "sum"
    | "amount"
    | "price"
    | "points"
    | "return"
    | "bundle"
    | "expired"
    | "customer"
    | "reading"
    | "held"
    | "short"
    | "overpaid"
    | "credit"
    | "unpaid";
  message: string;
}

export interface SaleAtTill extends Sale {
  posSettings: PosSettings | null | undefined;
  isCustomerDetailsLoading?: boolean;
  hasCustomerReadFailed?: boolean;
  currency?: string;
  timeZone?: string;
}

const { CASH, PROFILE_CREDIT, REDEMPTION, REWARD_PTS } = PAYMENT_METHOD;

/** Above this, sums of cents are no longer exact. */
const LARGEST_SUM = 1e12;

export function findSaleObstacle(sale: SaleAtTill): SaleObstacle | undefined {
  const { cart, currency } = sale;
  const { t } = i18next;
  if (cart.submittedPayment) return { kind: "recorded", message: t("SaleIsRecorded") };
  if (cart.items.length === 0) return { kind: "empty", message: t("CartIsEmpty") };
  const ofBill = findBillObstacle(sale);
  if (ofBill) return ofBill;

  const lines = needsEntry(sale) ? cart.payments : buildPaymentModeAndLines(sale).payments;
  const isDrawing = drawsOnStoredValue(cart, lines);
  if (!cart.customer?.customerId && (isDrawing || cart.items.some(isKeptForCustomer))) {
    return { kind: "customer", message: t("SaleNeedsCustomer") };
  }
  if (isDrawing && sale.isCustomerDetailsLoading)
    return { kind: "reading", message: t("SaleWaitsForCustomer") };
  if (lines.some(({ paymentMethod, total = 0 }) => paymentMethod === REDEMPTION && total < 0)) {
    return { kind: "short", message: t("RedemptionReturnsNoMoney") };
  }
  if (paysByRedemption(sale)) {
    if (sale.hasCustomerReadFailed) return { kind: "reading", message: t("CustomerNotRead") };
    const held = findChargedHolding(cart, sale.timeZone ?? DEFAULT_TIME_ZONE);
    if (held) return { kind: "held", message: t("RedemptionLeavesPackage", { name: held.name || "-" }) };
  }
  const points = lines.filter(({ paymentMethod }) => paymentMethod === REWARD_PTS);
  // Nor can what is left of a large deposit be returned in points.
  const takesPoints = cart.rewardProgram?.redeemableAsCashDiscount && sumPaymentLines(points) >= 0;
  const shortage =
    points.length > 0 && !takesPoints
      ? t("RewardPointsCashRedemptionNotAvailable")
      : findShortage(cart, lines, sale.timeZone ?? DEFAULT_TIME_ZONE);
  if (shortage) return { kind: "short", message: shortage };

  const rest = toMoney(cart.evaluatedCart.totalPayableAmount - sumPaymentLines(lines));
  if (rest === 0) return undefined;
  if (rest > 0 && cart.payments.length > 0 && sale.selectedPaymentMethod === PROFILE_CREDIT) {
    return { kind: "credit", message: t("CreditChosenForRest") };
  }
  const amount = formatMoney(Math.abs(rest), currency);
  return rest < 0
    ? { kind: "overpaid", message: t("SaleIsOverpaid", { amount }) }
    : { kind: "unpaid", message: t("SaleIsUnpaid", { amount }) };
}

/** What keeps the bill from being final. Until then no money is taken for it, not even a part. */
export function findBillObstacle({
  cart,
  posSettings,
  timeZone = DEFAULT_TIME_ZONE,
}: Pick<SaleAtTill, "cart" | "posSettings" | "timeZone">): SaleObstacle | undefined {
  const { t } = i18next;
  if (!posSettings) return { kind: "settings", message: t("SaleWaitsForSettings") };
  if (cart.evaluatedCart.isIncomplete) return { kind: "sum", message: t("SaleSumIsIncomplete") };
  if (hasAbsurdAmount(cart)) return { kind: "amount", message: t("SaleHasImpossibleAmount") };
  const unpriced = cart.items.find(lacksPrice);
  if (unpriced) return { kind: "price", message: t("SaleItemHasNoPrice", { name: unpriced.name || "-" }) };
  const gift = cart.items.find((item) => isPaidInPoints(item) && getPointsOf(item) <= 0);
  if (gift) return { kind: "points", message: t("SaleRedeemsForNoPoints", { name: gift.name || "-" }) };
  const returned = cart.items.find((item) => isHandedOut(item) && (item.unitPrice ?? 0) < 0);
  if (returned) return { kind: "return", message: t("SaleCannotTakeBack", { name: returned.name || "-" }) };
  const hollow = cart.items.find((item) => listBundled(item)?.length === 0);
  if (hollow) return { kind: "bundle", message: t("BundleIsEmpty", { name: hollow.name || "-" }) };
  // A customer's package counts either items or money, and would lose the other.
  const mixed = cart.items.find((item) =>
    listBundled(item)?.some(({ type }) => type === CATALOGUE_TYPE.TOPUP),
  );
  if (mixed) return { kind: "bundle", message: t("BundleHoldsCredit", { name: mixed.name || "-" }) };
  const expired = findExpiredVoucher(cart, timeZone);
  if (expired) return { kind: "expired", message: t("VoucherSoldTooLate", expired) };
  return undefined;
}

/** These never pay a whole bill unasked: each has a dialog that says how much, and from where. */
export const METHODS_WITH_DIALOG = [CASH, PROFILE_CREDIT, REWARD_PTS] as const;

function needsEntry({ cart, paymentSubmissionMode, selectedPaymentMethod: method }: Sale): boolean {
  if (paymentSubmissionMode !== PAYMENT_SUBMISSION_MODE.PAY_FULL || getUnpaidAmount(cart) <= 0) return false;
  const isChosen = method === PROFILE_CREDIT && cart.creditSelections;
  return !isChosen && METHODS_WITH_DIALOG.some((one) => one === method);
}

/** With a line that was entered, or for what is still unpaid. */
const paysByRedemption = ({ cart, paymentSubmissionMode: mode, selectedPaymentMethod: method }: Sale) =>
  getPaidBy(cart, REDEMPTION) > 0 ||
  (mode === PAYMENT_SUBMISSION_MODE.PAY_FULL && method === REDEMPTION && getUnpaidAmount(cart) > 0);

/** Nobody has chosen a variant or typed a price, be it 0. */
const lacksPrice = (item: CartItem): boolean =>
  item.unitPrice === undefined &&
  !isRedeemed(item) &&
  isPriceOpen(item.service ?? item.product, Boolean(item.variantId));

/** Undefined for what is no bundle, and for a line that does not know its package. */
const listBundled = ({ orvellaPackage: sold }: CartItem): PackageItem[] | undefined =>
  sold && sold.type !== "credit" ? (sold.items ?? []) : undefined;

/** On the day of the sale, which may have been set back. The last day itself still counts. */
function findExpiredVoucher({ items, checkoutDate }: CheckoutCart, timeZone: string) {
  for (const { name, voucher: { hasExpiryDate, validity } = {} } of items) {
    const expiredAt = validity?.type === "exact-date" ? validity.fixedEnd : undefined;
    if (!hasEnded({ hasExpiryDate, expiredAt }, { now: checkoutDate, timeZone })) continue;
    const date = TimeService.format(expiredAt, timeZone, { format: TimeFormat.DATE_SHORT });
    return { name: name || "-", date };
  }
  return undefined;
}

function hasAbsurdAmount({ items, evaluatedCart }: CheckoutCart): boolean {
  const amounts = items.flatMap((item) => [item.subtotal ?? 0, item.totalExcludingTax ?? 0]);
  return (
    items.some(({ quantity = 0 }) => quantity < 0) ||
    [...amounts, evaluatedCart.totalPayableAmount].some((amount) => !(Math.abs(amount) <= LARGEST_SUM))
  );
}
