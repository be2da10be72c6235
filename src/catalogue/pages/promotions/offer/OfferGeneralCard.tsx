/*
 * Edits what describes a discount or voucher: picture, name, reference, description, type and
 * tags. The wording depends on the kind and comes from OFFER_KINDS, while the list of types is the
 * same for both. Text fields and picture bind to the form by name; type and tags are wired by hand
 * through useField. The type stored here decides which inputs OfferCard shows.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { TagMultiSelect } from "../../../../customers/widgets/tags/TagMultiSelect.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { PictureCard } from "../../../../design-system/forms/PictureCard.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { DISCOUNT_TYPE_OPTIONS } from "../../../records/offerOptions.ts";
import styles from "../../details/editors.module.css";
import { OFFER_KINDS, type OfferKindProps } from "./OFFER_KINDS.ts";
import { OFFER_FIELD_NAMES } from "./offerForms.ts";

export function OfferGeneralCard({ kind }: OfferKindProps) {
  const { t } = useTranslation();
  // Needed because choosing a type also affects errors of fields that are drawn in another card.
  const { clearErrors } = useFormContext<Offer>();
  const texts = OFFER_KINDS[kind];
  // The label key is passed along with the field name here, but not for tags, which show no error
  // message in this card.
  const type = useField<Offer, "type">("type", OFFER_FIELD_NAMES.type);
  const tags = useField<Offer, "tags">("tags");
  // A type not yet chosen is passed to the select as null, and missing tags as an empty list, so
  // both inputs are given a definite value even for an empty record.
  return (
    <PictureCard
      header={t(texts.i18nHeader)}
      label={t(texts.i18nImage)}
      description={t("CatalogueImageSizeRestriction")}
      name="imageUrl"
    >
      <div className={styles.nameRow}>
        <FormTextField name="name" i18nName="Name" label={t("Name")} placeholder={t(texts.i18nNameExample)} />
        <FormTextField name="reference" optional label={t("Reference")} placeholder="DISC-001" />
      </div>
      <FormTextField
        name="description"
        isMultiline
        optional
        label={t("Description")}
        placeholder={t(texts.i18nDescriptionExample)}
      />
      <Select
        isRequired
        fullWidth
        hasDescription
        label={t(texts.i18nType)}
        placeholder={t("SelectOne")}
        items={DISCOUNT_TYPE_OPTIONS}
        renderItem={({ iconName, color, i18nLabel }) => (
          <span className={styles.typeRow}>
            <Icon iconName={iconName} color={color} size="small" />
            {t(i18nLabel)}
          </span>
        )}
        selectedKey={type.value ?? null}
        onSelectionChange={(chosen) => {
          // Only the type itself is written. Amounts, items and tags entered for the former type
          // stay in the form, so switching back finds them again.
          type.onChange(chosen);
          // A failed attempt to save may have marked these fields under the former type. They can
          // appear under the new type too, as the percentage does for both whole-bill and item
          // discounts, and would otherwise greet the user with an old error.
          clearErrors([
            "discountOfferPercentage",
            "discountOfferAmount",
            "discountOfferItem",
            "discountOfferTag",
          ]);
        }}
        onBlur={type.onBlur}
        inputRef={type.ref}
        errorMessage={type.errorMessage}
      />
      <TagMultiSelect
        optional
        purposeId={TAG_PURPOSE.CATALOGUES}
        label={t("Tags")}
        placeholder={t("ChooseOne")}
        values={tags.value ?? []}
        onChange={tags.onChange}
        onBlur={tags.onBlur}
      />
    </PictureCard>
  );
}
