import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { useTag } from "../../../../customers/records/useTag.ts";
import { ManageTagsLink } from "../../../../customers/widgets/tags/ManageTagsLink.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";

export interface OfferTagFieldProps {
  name: "discountConditionTag" | "discountOfferTag";
}

export function OfferTagField({ name }: OfferTagFieldProps) {
  const { t } = useTranslation();
  const { value, onChange, onBlur } = useField<Offer, typeof name>(name);
  const { tagOptions } = useTag(TAG_PURPOSE.CATALOGUES);
  // A deleted tag still shows.
  const isListed = !value?.tagId || tagOptions.some((option) => option.value === value.tagId);
  const items = isListed ? tagOptions : [...tagOptions, { value: value.tagId, label: value.tagName }];
  return (
    <Select
      searchable
      isRequired
      fullWidth
      label={t("Tag")}
      placeholder={t("SelectOne")}
      items={items}
      selectedKey={value?.tagId ?? null}
      onBlur={onBlur}
      onSelectionChange={(tagId) =>
        onChange({ tagId, tagName: items.find((item) => item.value === tagId)?.label })
      }
      description={<ManageTagsLink purposeId={TAG_PURPOSE.CATALOGUES} />}
    />
  );
}
