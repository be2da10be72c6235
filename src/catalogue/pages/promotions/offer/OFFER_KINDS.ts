// Where the editors of discounts and vouchers differ in their texts and choices.
import {
  DISCOUNT_CONDITION_TYPE_OPTIONS,
  VOUCHER_CONDITION_TYPE_OPTIONS,
} from "../../../records/offerOptions.ts";

/**
 * Titles and descriptions by offer type, used for the heading of the offer card. A bundle has no
 * entry, so a caller must rule it out before looking up its type.
 */
const DISCOUNT_OFFERS = {
  "whole-bill-discount": { i18nTitle: "WholeBillDiscount", i18nDescription: "WholeBillDiscountDesc" },
  "category-discount": { i18nTitle: "CategoryDiscount", i18nDescription: "CategoryDiscountDesc" },
  "item-discount": { i18nTitle: "ItemDiscount", i18nDescription: "ItemDiscountDesc" },
  "complimentary-item": { i18nTitle: "ComplimentaryItem", i18nDescription: "ComplimentaryItemDesc" },
  "third-party": { i18nTitle: "ThirdParty", i18nDescription: "ThirdPartyDiscountDesc" },
} as const;

/**
 * Both kinds carry the same set of keys, so the cards can look up a text without asking which kind
 * they have. A voucher spreads the discount texts first and then replaces three of them:
 * whole-bill-discount and complimentary-item keep the discount wording, and third-party differs
 * only in its description. The order matters, since a spread placed last would undo the
 * replacements.
 */
export const OFFER_KINDS = {
  discount: {
    i18nHeader: "DiscountDetails",
    i18nImage: "AddDiscountImage",
    i18nNameExample: "10%Discount",
    i18nDescriptionExample: "SomeDescriptionAboutThisDiscount",
    i18nType: "DiscountType",
    i18nConditionType: "DiscountConditionType",
    conditions: DISCOUNT_CONDITION_TYPE_OPTIONS,
    offers: DISCOUNT_OFFERS,
  },
  voucher: {
    i18nHeader: "VoucherDetails",
    i18nImage: "AddVoucherImage",
    i18nNameExample: "10%Voucher",
    i18nDescriptionExample: "SomeDescriptionAboutThisVoucher",
    i18nType: "VoucherType",
    i18nConditionType: "VoucherConditionType",
    conditions: VOUCHER_CONDITION_TYPE_OPTIONS,
    offers: {
      ...DISCOUNT_OFFERS,
      "category-discount": { i18nTitle: "CategoryVoucher", i18nDescription: "CategoryVoucherDesc" },
      "item-discount": { i18nTitle: "ItemVoucher", i18nDescription: "ItemVoucherDesc" },
      "third-party": { i18nTitle: "ThirdParty", i18nDescription: "ThirdPartyVoucherDesc" },
    },
  },
} as const;

/**
 * The allowed kinds are taken from the keys of OFFER_KINDS, so a kind added there is accepted here
 * as well.
 */
export interface OfferKindProps {
  kind: keyof typeof OFFER_KINDS;
}
