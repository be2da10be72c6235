/*
 * Edits the promotion of an item: tabs choose between a percentage and an amount, and only the
 * figure of the chosen type has an input. The two figures are separate form fields and neither is
 * cleared here when the tab changes; withOnePromotion is what sets the other one to 0. The reason
 * is shown whatever the type.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { DiscountedItem } from "../../../../contracts/records/CatalogueItem.ts";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { DISCOUNT_VALUE_TYPE_OPTIONS } from "../../records/offerOptions.ts";
import { Lockable } from "../details/Lockable.tsx";

export interface PromotionFieldsProps {
  i18nAmountLabel: string;
}

/** What the till takes off a service or a product by itself. */
export function PromotionFields({ i18nAmountLabel }: PromotionFieldsProps) {
  const { t } = useTranslation();
  const { trigger } = useFormContext<DiscountedItem>();
  // While the type is neither percentage nor amount, no figure can be entered.
  const type = useField<DiscountedItem, "discountType">("discountType");
  return (
    <>
      <Lockable>
        <PillTabs
          size="small"
          fullWidth
          aria-label={t("Promotion")}
          items={DISCOUNT_VALUE_TYPE_OPTIONS}
          selectedItem={type.value}
          onItemSelected={(chosen) => {
            // The type is written before the validation because the checks of both figures read
            // it: a discount of 120 is refused as a percentage and ignored once the type is
            // amount.
            type.onChange(chosen);
            // Both figures are checked again, or an error of the one that is now hidden would
            // remain.
            void trigger(["discount", "discountValue"]);
          }}
        />
      </Lockable>
      {type.value === VALUE_TYPE.Percentage && (
        <FormNumberField
          name="discount"
          i18nLabel="DiscountPerc"
          unit="percent"
          placeholder="20"
          fallback={0}
          optional
        />
      )}
      {type.value === VALUE_TYPE.Amount && (
        <FormNumberField
          name="discountValue"
          i18nLabel={i18nAmountLabel}
          unit="money"
          placeholder="88"
          fallback={0}
          optional
        />
      )}
      <FormTextField
        name="discountReason"
        optional
        label={t("DiscountReason")}
        placeholder={t("Valentine's day offer !")}
      />
    </>
  );
}
