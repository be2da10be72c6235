import { useState } from "react";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { useTag } from "../../../../customers/records/useTag.ts";
import { ManageTagsModal } from "../../../../customers/widgets/tags/ManageTagsModal.tsx";
import { LinkButton } from "../../../../design-system/buttons/LinkButton.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";

export interface OfferTagFieldProps {
  name: "discountConditionTag" | "discountOfferTag";
}

export function OfferTagField({ name }: OfferTagFieldProps) {
  const { t } = useTranslation();
  const { value, onChange, onBlur } = useField<Offer, typeof name>(name);
  const { tagOptions } = useTag(TAG_PURPOSE.CATALOGUES);
  const [isManaging, setManaging] = useState(false);
  // A deleted tag still shows.
  const isListed = !value?.tagId || tagOptions.some((option) => option.value === value.tagId);
  const items = isListed ? tagOptions : [...tagOptions, { value: value.tagId, label: value.tagName }];
  return (
    <>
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
        description={
          <LinkButton $size="small" $color="brand" $removePaddings onPress={() => setManaging(true)}>
            <em>{t("ManageTags")}</em>
          </LinkButton>
        }
      />
      <ManageTagsModal purposeId={TAG_PURPOSE.CATALOGUES} isOpen={isManaging} setOpen={setManaging} />
    </>
  );
}
