/*
 * Turns a discount or voucher into lists of facts, one list per tab: general info, conditions, the
 * offer itself, and validity. OfferView picks the list and supplies an empty offer when none is
 * given, so the parts below can read fields without checking for the offer itself. The dates of a
 * customer's own copy appear under general info, whereas the validity tab shows the rules set on
 * the offer. It is a pure display and changes nothing.
 */
import type { TFunction } from "i18next";
import { useTranslation } from "react-i18next";
import { DISCOUNT_CONDITION_TYPE } from "../../../../contracts/promotions.ts";
import type { CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import type { Discount, Voucher } from "../../../../contracts/records/Voucher.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatDurationText } from "../../../core/time/durations.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { BadgeContainer } from "../../../design-system/badges/BadgeContainer.tsx";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { type EditorTab, VOUCHER_ITEM_TAB } from "../../records/lineEditing.ts";
import { describeDiscountOffer } from "../../records/offerTexts.ts";
import { type Fact, Facts } from "../Facts.tsx";

/**
 * Joins the fields of both records and makes them all optional, so one view serves either kind.
 * Code that reads it has to expect a gap in any field.
 */
type AnyOffer = Partial<Discount & Voucher>;

export interface OfferViewProps {
  tab: EditorTab;
  offer: AnyOffer | undefined;
  /** The customer's own copy of a voucher, which has its own dates. */
  held?: CustomerVoucher;
}

/** One tab of what there is to know about a discount or a voucher. */
export function OfferView({ tab, offer = {}, held }: OfferViewProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  switch (tab) {
    case VOUCHER_ITEM_TAB.voucherConditions:
      return <Facts facts={listConditions(offer, currency, t)} />;
    case VOUCHER_ITEM_TAB.voucherOffers:
      return (
        <Facts
          facts={[
            { i18nLabel: "OfferType", value: offer.type ? t(offer.type) : "-" },
            { i18nLabel: "Offer", value: describeDiscountOffer(offer, currency) ?? "-" },
          ]}
        />
      );
    case VOUCHER_ITEM_TAB.validity:
      return <Validity offer={offer} />;
    // Tabs not named above show the general info, and this is the one view that uses the held
    // copy.
    default:
      return <Info offer={offer} held={held} />;
  }
}

function Info({ offer, held }: { offer: AnyOffer; held: CustomerVoucher | undefined }) {
  const { formatTime } = useTimeZone();
  // Used for the update time and the two held dates, so that they share one format.
  const write = (timestamp?: number) => formatTime({ timestamp, format: DATE_FORMAT.FRIENDLY_DATE_TIME_2 });
  // An expiry date counts unless the copy says outright that it has none. Without a held copy the
  // dates are undefined, and neither validity fact gets a value.
  const { validFrom, purchasedAt, hasExpiryDate = true, expiredAt } = held ?? {};
  // A copy without a start date is taken as valid from its purchase. Because of the || this
  // includes a validFrom of 0.
  const begin = validFrom || purchasedAt;
  // The reference shown is the first filled one of reference, voucher id and discount id, with a
  // dash if all are empty. Tags get a container only when there is at least one.
  return (
    <>
      <Facts
        imageUrl={offer.imageUrl}
        facts={[
          { i18nLabel: "Name", value: offer.name || "-" },
          { i18nLabel: "Reference", value: offer.reference || offer.voucherId || offer.discountId || "-" },
          {
            i18nLabel: "Description",
            value: offer.description ? <TextContext markup={offer.description} /> : "-",
          },
          {
            i18nLabel: "Description2",
            value: offer.description2 && <TextContext markup={offer.description2} />,
          },
          { i18nLabel: "LastUpdatedAt", value: write(offer.updatedAt) },
          { i18nLabel: "ValidFrom", value: begin && write(begin), isNarrow: true },
          {
            i18nLabel: "ExpiryDate",
            value: hasExpiryDate && expiredAt ? write(expiredAt) : undefined,
            isNarrow: true,
          },
        ]}
      />
      {offer.tags && offer.tags.length > 0 && (
        <BadgeContainer>
          {offer.tags.map(({ tagId, label }) => (
            <Badge key={tagId} preset="brand" size="small" label={label} />
          ))}
        </BadgeContainer>
      )}
    </>
  );
}

/**
 * Serves as the translated name of the condition, as the label of its value and as the list of
 * known types. A type missing here is shown by its raw value.
 */
const CONDITION_TEXTS = {
  [DISCOUNT_CONDITION_TYPE.Item]: "Item",
  [DISCOUNT_CONDITION_TYPE.Tag]: "Tag",
  [DISCOUNT_CONDITION_TYPE.TotalPrice]: "TotalPrice",
  [DISCOUNT_CONDITION_TYPE.Quantity]: "Quantity",
  [DISCOUNT_CONDITION_TYPE.None]: "None",
} as const;

/**
 * Gives two facts for a known condition: its type and its value. A discount from 3 items on, for
 * example, yields DiscountConditionType with the translated "Quantity", then Quantity with 3.
 */
function listConditions(offer: AnyOffer, currency: string, t: TFunction): Fact[] {
  const type = offer.discountConditionType;
  // This also covers an offer without a condition type, which shows a dash. Returning here keeps
  // unknown types away from the lookups below.
  if (!type || !CONDITION_TEXTS[type]) return [{ i18nLabel: "DiscountConditionType", value: type ?? "-" }];
  // The values of all types are worked out first and one is picked by key, so each entry must cope
  // with fields that belong to another type. None has no value to show and stays undefined.
  const values = {
    [DISCOUNT_CONDITION_TYPE.Item]: offer.discountConditionItem?.itemName || "-",
    [DISCOUNT_CONDITION_TYPE.Tag]: offer.discountConditionTag?.tagName || "-",
    [DISCOUNT_CONDITION_TYPE.TotalPrice]: formatMoney(offer.discountConditionTotalPrice, currency),
    [DISCOUNT_CONDITION_TYPE.Quantity]: offer.discountConditionItemQuantity ?? 0,
    [DISCOUNT_CONDITION_TYPE.None]: undefined,
  };
  return [
    { i18nLabel: "DiscountConditionType", value: t(CONDITION_TEXTS[type]) },
    { i18nLabel: CONDITION_TEXTS[type], value: values[type] },
  ];
}

/**
 * Keyed by the validity types as stored, so "exact-date" needs its quotes.
 */
const VALIDITY_TEXTS = { never: "Never", relative: "Relative", "exact-date": "ExactDate" } as const;

/**
 * Lists the facts of both kinds of validity in one fixed order and fills in those of the kind at
 * hand.
 */
function Validity({ offer: { validity, createdAt } }: { offer: AnyOffer }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const locale = useDateLanguage();
  // A missing date, or a timestamp of 0, becomes an empty text without reaching formatTime.
  const day = (timestamp?: number) =>
    timestamp ? formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE }) : "";
  const span = (duration?: string) => formatDurationText({ duration, t, locale });
  // At most one of these two is set, and the check on type also lets TypeScript allow the fields
  // of that kind. With type "never" both are undefined, so the start and expiry dates come out
  // empty; the issue date does not depend on the type.
  const relative = validity?.type === "relative" ? validity : undefined;
  const exact = validity?.type === "exact-date" ? validity : undefined;
  return (
    <Facts
      facts={[
        { i18nLabel: "ValidityType", value: validity?.type ? t(VALIDITY_TEXTS[validity.type]) : "-" },
        { i18nLabel: "ActivationDelay", value: span(relative?.activationDelay) },
        { i18nLabel: "ValidDuration", value: span(relative?.validDuration) },
        { i18nLabel: "ValidFrom", value: day(exact?.fixedStart) },
        { i18nLabel: "ExpiryDate", value: day(exact?.fixedEnd) },
        { i18nLabel: "IssuedDate", value: day(createdAt) },
      ]}
    />
  );
}
