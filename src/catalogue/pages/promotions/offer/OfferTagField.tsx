/*
 * Picks the catalogue tag an offer gives or depends on, as a searchable select with a link for
 * managing tags below it. The name decides which of the two form fields it serves. Both the tag's
 * id and its name are stored.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { useTag } from "../../../../customers/records/useTag.ts";
import { ManageTagsLink } from "../../../../customers/widgets/tags/ManageTagsLink.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { OFFER_FIELD_NAMES } from "./offerForms.ts";

export interface OfferTagFieldProps {
  /**
   * Both fields hold a tagId together with its tagName.
   */
  name: "discountConditionTag" | "discountOfferTag";
}

export function OfferTagField({ name }: OfferTagFieldProps) {
  const { t } = useTranslation();
  const { clearErrors } = useFormContext<Offer>();
  const { value, onChange, onBlur, ref, errorMessage } = useField<Offer, typeof name>(
    name,
    OFFER_FIELD_NAMES[name],
  );
  // Limited to tags made for catalogues, the same purpose that the link below opens.
  const { tagOptions } = useTag(TAG_PURPOSE.CATALOGUES);
  // A deleted tag still shows.
  const isListed = !value?.tagId || tagOptions.some((option) => option.value === value.tagId);
  // The stored name labels the added entry, which is why it is kept beside the id.
  const items = isListed ? tagOptions : [...tagOptions, { value: value.tagId, label: value.tagName }];
  return (
    <Select
      searchable
      isRequired
      fullWidth
      label={t(OFFER_FIELD_NAMES[name])}
      placeholder={t("SelectOne")}
      items={items}
      selectedKey={value?.tagId ?? null}
      onBlur={onBlur}
      inputRef={ref}
      errorMessage={errorMessage}
      onSelectionChange={(tagId) => {
        // Searched in items, which includes the added entry, so choosing a deleted tag again keeps
        // its name.
        onChange({ tagId, tagName: items.find((item) => item.value === tagId)?.label });
        // Choosing a tag removes the message at once, without waiting for the next validation.
        clearErrors(name);
      }}
      description={<ManageTagsLink purposeId={TAG_PURPOSE.CATALOGUES} />}
    />
  );
}
