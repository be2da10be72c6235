// How discounts and vouchers read at the till.
import i18next from "i18next";
import { DISCOUNT_TYPE, DISCOUNT_VALUE_TYPE } from "../../../contracts/promotions.ts";
import type { PaymentItem } from "../../../contracts/records/Payment.ts";
import type { Offer } from "../../../contracts/records/Voucher.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";

type Currency = string | undefined;

export const formatDiscountValue = (offer: Partial<Offer>, currency: Currency): string =>
  offer.discountOfferValueType === DISCOUNT_VALUE_TYPE.Amount
    ? formatMoney(offer.discountOfferAmount, currency)
    : `${offer.discountOfferPercentage ?? 0}%`;

export function describeDiscountOffer(
  offer: Partial<Offer> | undefined,
  currency: Currency,
): string | undefined {
  if (!offer) return undefined;
  const discountStr = formatDiscountValue(offer, currency);
  const itemName = offer.discountOfferItem?.itemName ?? "";
  switch (offer.type) {
    case DISCOUNT_TYPE.WholeBillDiscount:
      return i18next.t("WholeBillDiscountOfferr", { discountStr });
    case DISCOUNT_TYPE.CategoryDiscount:
      return i18next.t("CategoryDiscountOfferr", {
        discountStr,
        itemsStr: offer.discountOfferTag?.tagName ?? "",
      });
    case DISCOUNT_TYPE.ItemDiscount:
      return i18next.t("ItemDiscountOfferr", { discountStr, itemsStr: itemName });
    case DISCOUNT_TYPE.ThirdParty:
      return i18next.t("ThirdPartyOfferr", { discountStr: offer.discountOfferThirdPartyNote ?? "" });
    case DISCOUNT_TYPE.ComplimentaryItem:
      return i18next.t("ComplimentaryItemOfferr", {
        quantityStr: offer.discountOfferQuantity || 1,
        itemStr: itemName,
      });
    default:
      return undefined;
  }
}

/** "3 x RM 10.00", or for a voucher that is given away what it will be good for. */
export function describeCartLinePrice(line: PaymentItem, currency: Currency): string {
  const quantity = line.quantity || 1;
  if (!line.voucher) return `${quantity} x ${formatMoney(line.unitPrice, currency)}`;
  const sentence = describeDiscountOffer(line.voucher, currency) ?? "";
  return quantity > 1 ? `${quantity} x ${sentence}` : sentence;
}
