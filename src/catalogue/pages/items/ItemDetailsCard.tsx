/*
 * Lays out a picture card around the fields that catalogue items share: name, reference and tags,
 * with two slots for fields of the caller's own. The pictures, the name and the reference are
 * bound by the field name they are given, whereas the tags are bound here through useField. It has
 * to be rendered inside a form context, because useWatch is given no control.
 */
import type { ReactNode } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import type { CatalogueItem } from "../../../../contracts/records/CatalogueItem.ts";
import { TagMultiSelect } from "../../../customers/widgets/tags/TagMultiSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { PictureCard } from "../../../design-system/forms/PictureCard.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import styles from "../details/editors.module.css";

export interface ItemDetailsCardProps {
  header: string;
  pictureLabel: string;
  nameExample: string;
  referenceExample: string;
  /** The kind's own fields, between the reference and the tags. */
  children: ReactNode;
  /**
   * Rendered after the tags, at the end of the card.
   */
  lastFields?: ReactNode;
}

export function ItemDetailsCard(props: ItemDetailsCardProps) {
  const { t } = useTranslation();
  const tags = useField<CatalogueItem, "tagsFull">("tagsFull");
  // Some stored items have the ids of their tags alone.
  const tagIds = useWatch<CatalogueItem, "tags">({ name: "tags" }) ?? [];
  // Without tagsFull, an id such as "hair" is shown as { tagId: "hair", label: "" }. An empty
  // tagsFull does not count as absent, since ?? lets [] through, so an emptied list does not fall
  // back to the stored ids.
  return (
    <PictureCard
      header={props.header}
      label={props.pictureLabel}
      description={t("CatalogueImageSizeRestriction")}
      name="imageUrls"
    >
      <div className={styles.nameRow}>
        <FormTextField name="name" i18nName="Name" label={t("Name")} placeholder={props.nameExample} />
        <FormTextField
          name="reference"
          optional
          label={t("Reference")}
          placeholder={props.referenceExample}
        />
      </div>
      {props.children}
      <TagMultiSelect
        purposeId={TAG_PURPOSE.CATALOGUES}
        label={t("Tags")}
        placeholder={t("ChooseOne")}
        values={tags.value ?? tagIds.map((tagId) => ({ tagId, label: "" }))}
        disabled={tags.isDisabled}
        onChange={tags.onChange}
        onBlur={tags.onBlur}
      />
      {props.lastFields}
    </PictureCard>
  );
}
