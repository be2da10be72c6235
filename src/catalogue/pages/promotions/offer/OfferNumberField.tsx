/*
 * Draws a number input for one field of an offer. LOOKS settles unit, decimal places and help text
 * by field name, and the component joins these with the form's value and the currency of the
 * business.
 */
import { useTranslation } from "react-i18next";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { getCurrencySymbol } from "../../../../core/money/currencies.ts";
import { useField } from "../../../../design-system/forms/useField.ts";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { useBusinessCurrency } from "../../../../payments/records/useBusinessCurrency.ts";
import { OFFER_FIELD_NAMES } from "./offerForms.ts";

type NumberName = Exclude<keyof typeof OFFER_FIELD_NAMES, "name" | "type" | "discountConditionType">;

interface NumberLook {
  unit?: "money" | "percent";
  digits?: number;
  i18nDescription?: string;
}

/**
 * An entry without digits passes undefined as its limit on decimals, and one without a unit gets
 * no sign on either side.
 */
const LOOKS: Record<NumberName, NumberLook> = {
  discountConditionItemQuantity: { i18nDescription: "DiscountConditionQuantity" },
  discountConditionTotalPrice: { unit: "money", digits: 2, i18nDescription: "DiscountConditionTotalPrice" },
  discountOfferPercentage: { unit: "percent", digits: 2 },
  discountOfferAmount: { unit: "money", digits: 2 },
  discountOfferQuantity: { digits: 0 },
};

export interface OfferNumberFieldProps {
  name: NumberName;
  optional?: boolean;
}

export function OfferNumberField({ name, optional }: OfferNumberFieldProps) {
  const { t } = useTranslation();
  // Read for percentages and quantities as well, since hooks must run in the same order on every
  // render; only money fields show it.
  const symbol = getCurrencySymbol(useBusinessCurrency());
  // The value is taken out so that the rest can be spread and the value passed separately.
  const { value, ...field } = useField<Offer, NumberName>(name, OFFER_FIELD_NAMES[name]);
  const { unit, digits, i18nDescription } = LOOKS[name];
  // An unset value becomes null, while 0 stays 0. For discountOfferPercentage this gives two
  // decimals at most and a percent sign behind; discountOfferAmount has the currency symbol in
  // front instead.
  return (
    <NumberField
      {...field}
      value={value ?? null}
      isRequired
      fullWidth
      optional={optional}
      minValue={0}
      formatOptions={{ maximumFractionDigits: digits }}
      label={t(OFFER_FIELD_NAMES[name])}
      placeholder="1"
      description={i18nDescription && t(i18nDescription)}
      shadowTextFront={unit === "money" ? symbol : undefined}
      shadowTextBack={unit === "percent" ? "%" : undefined}
    />
  );
}
