/*
 * Lets the user choose the condition under which an offer applies, and the minimum that goes with
 * it. MINIMUM_OF maps the condition type to the number field it needs; the card draws that field,
 * plus an item or tag picker where the type calls for one. Changing the type goes through choose,
 * which tidies up the field about to be hidden before storing the new type.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { DISCOUNT_CONDITION_TYPE } from "../../../../../contracts/promotions.ts";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { OFFER_KINDS, type OfferKindProps } from "./OFFER_KINDS.ts";
import { OfferItemField } from "./OfferItemField.tsx";
import { OfferTagField } from "./OfferTagField.tsx";
import { minimumSchema, OFFER_FIELD_NAMES, OFFER_NUMBER } from "./offerForms.ts";

/**
 * The unit is spelt out as undefined so that it can be read from whichever entry is chosen. The
 * name also serves below to tell quantities from prices.
 */
const UNITS = {
  name: "discountConditionItemQuantity",
  i18nHelp: "DiscountConditionQuantity",
  unit: undefined,
} as const;

/**
 * Item, tag and quantity share one number field, so a 3 entered for an item is still there after
 * switching to a tag. None has no minimum, hence no number input.
 */
const MINIMUM_OF = {
  none: undefined,
  item: UNITS,
  tag: UNITS,
  quantity: { ...UNITS, i18nHelp: "DiscountConditionLines" },
  "total-price": {
    name: "discountConditionTotalPrice",
    i18nHelp: "DiscountConditionTotalPrice",
    unit: "money",
  },
} as const;

export function OfferConditionsCard({ kind }: OfferKindProps) {
  const { t } = useTranslation();
  const { getValues, setValue, clearErrors } = useFormContext<Offer>();
  const { value, onChange, onBlur, ref, errorMessage } = useField<Offer, "discountConditionType">(
    "discountConditionType",
    OFFER_FIELD_NAMES.discountConditionType,
  );
  // Stays empty both before a type is chosen and for none, and in either case the number field is
  // left out.
  const minimum = value && MINIMUM_OF[value];

  // Works with the minimum of the type shown until now, as the new one is stored at the end.
  function choose(next: DISCOUNT_CONDITION_TYPE) {
    // What is out of sight stays in the record, unless it would keep that from being saved.
    const name = minimum?.name;
    // Nothing to tidy when both types use the same field, as from item to quantity. From
    // total-price to item the names differ, so the price is checked.
    if (name && name !== MINIMUM_OF[next]?.name) {
      // A price that passes the schema is kept for a later return to that type; one that fails is
      // emptied and marked as changed.
      if (!minimumSchema.safeParse(getValues(name)).success) setValue(name, undefined, { shouldDirty: true });
      clearErrors(name);
    }
    // Errors of the item and tag pickers go on any change, but what was picked in them stays.
    clearErrors(["discountConditionItem", "discountConditionTag"]);
    onChange(next);
  }

  // A voucher may leave the item quantity empty, while a total price is not optional for either
  // kind. The number input is keyed by field name, so switching between quantity and price starts
  // a fresh one.
  return (
    <Card header={<SectionHeader description={t("ConditionsDesc")}>{t("Conditions")}</SectionHeader>}>
      <Stack>
        <Select
          isRequired
          fullWidth
          label={t(OFFER_KINDS[kind].i18nConditionType)}
          placeholder={t("SelectOne")}
          items={OFFER_KINDS[kind].conditions}
          selectedKey={value ?? null}
          onSelectionChange={choose}
          onBlur={onBlur}
          inputRef={ref}
          errorMessage={errorMessage}
        />
        {value === "item" && <OfferItemField name="discountConditionItem" />}
        {value === "tag" && <OfferTagField name="discountConditionTag" />}
        {minimum && (
          <FormNumberField
            key={minimum.name}
            name={minimum.name}
            i18nLabel={OFFER_FIELD_NAMES[minimum.name]}
            unit={minimum.unit}
            optional={kind === "voucher" && minimum.name === UNITS.name}
            description={t(minimum.i18nHelp)}
            {...OFFER_NUMBER}
          />
        )}
      </Stack>
    </Card>
  );
}
