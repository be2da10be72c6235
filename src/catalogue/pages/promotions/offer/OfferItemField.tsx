/*
 * Picks the service an offer gives or depends on, as a searchable select over the service
 * catalogue. The same component serves both form fields, and the name decides which is read,
 * written and labelled.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { OFFER_FIELD_NAMES } from "./offerForms.ts";
import { useServiceCatalogueOptions } from "./useServiceCatalogueOptions.ts";

export interface OfferItemFieldProps {
  /**
   * Both fields hold the same shape: itemId, itemName and catalogueType.
   */
  name: "discountConditionItem" | "discountOfferItem";
}

/** The item's name and kind are kept beside its id: the till reads them. */
export function OfferItemField({ name }: OfferItemFieldProps) {
  const { t } = useTranslation();
  const { clearErrors } = useFormContext<Offer>();
  const { value, onChange, onBlur, ref, errorMessage } = useField<Offer, typeof name>(
    name,
    OFFER_FIELD_NAMES[name],
  );
  const { options } = useServiceCatalogueOptions();
  // A service of another branch, or a deleted one, still shows.
  const isListed = !value?.itemId || options.some((option) => option.value === value.itemId);
  // With a1 and a2 on offer and a9 saved, the list gets a third entry made from the saved id and
  // name. The same happens while the options are still empty.
  const items = isListed ? options : [...options, { value: value.itemId, label: value.itemName }];
  return (
    <Select
      searchable
      isRequired
      fullWidth
      label={t(OFFER_FIELD_NAMES[name])}
      placeholder={t("SelectOne")}
      items={items}
      selectedKey={value?.itemId ?? null}
      onBlur={onBlur}
      inputRef={ref}
      errorMessage={errorMessage}
      onSelectionChange={(itemId) => {
        // Searched in options, not in items: choosing the added entry again finds nothing, so the
        // saved record keeps its catalogueType, which that entry lacks.
        const option = options.find((candidate) => candidate.value === itemId);
        if (option) onChange({ itemId, itemName: option.label, catalogueType: option.catalogueType });
        // The error goes even if the record was left as it was.
        clearErrors(name);
      }}
    />
  );
}
