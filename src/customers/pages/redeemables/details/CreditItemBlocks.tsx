/*
 * Draws the items of a credit as blocks bound to the surrounding form. CreditItemBlocks takes the
 * items from the form's field array and decides for each whether it stands for money. ItemBlock
 * then shows either fixed values or number fields, whose names point back into the same array by
 * index. Both need a form provider above them, as they pass no control of their own.
 */
import { useFieldArray, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CustomerCredit, CustomerCreditItem } from "../../../../../contracts/records/Redeemables.ts";
import { standsForMoney } from "../../../../../rules/redeemables.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { NoItems } from "../../../../design-system/collection/table/NoItems.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { formatUnitPrice, nameCreditItem } from "../../../records/redeemables/redeemableFacts.ts";
import styles from "../form.module.css";
import { ITEM_FIELD_NAMES } from "./redeemableSchemas.ts";

export interface CreditItemBlocksProps {
  /** For items that name none. */
  currency: string | undefined;
  /**
   * Decides, together with the item itself, whether its numbers are locked.
   */
  isCreditPackage: boolean;
}

/** A credit's items one below the other, for screens on which a table would leave their counts out of sight. */
export function CreditItemBlocks({ currency, isCreditPackage }: CreditItemBlocksProps) {
  // The `id` on each field is made by useFieldArray, not by the credit.
  const { fields, remove } = useFieldArray<CustomerCredit, "items">({ name: "items" });
  if (fields.length === 0) return <NoItems />;
  // The key is that generated id, not the index. If the second of three items is removed, the
  // third moves to index 1 but keeps its block, and its inputs are not mixed up with those of the
  // removed one.
  return fields.map((item, index) => (
    <ItemBlock
      key={item.id}
      item={item}
      index={index}
      currency={currency}
      isMoney={isCreditPackage && standsForMoney(item)}
      onRemove={() => remove(index)}
    />
  ));
}

interface ItemBlockProps extends Pick<CreditItemBlocksProps, "currency"> {
  item: CustomerCreditItem;
  /**
   * The item's present place in the form's array, which shifts when an earlier item is removed.
   */
  index: number;
  /** Which is not counted by hand. */
  isMoney: boolean;
  onRemove: () => void;
}

function ItemBlock({ item, index, currency, isMoney, onRemove }: ItemBlockProps) {
  const { t } = useTranslation();
  // Follows the form as a whole: while it is disabled, no item can be removed.
  const { disabled } = useFormState();
  const name = nameCreditItem(item, t);
  // The type is added below the heading only if the item has a name of its own. Empty parts are
  // filtered out before joining, so no stray comma is left when there is no variant. Money can be
  // neither edited nor removed.
  return (
    <section aria-label={name} className={styles.item}>
      <div className={styles.wide}>
        <SectionHeader
          $preset="h5"
          description={[item.name && item.type && t(item.type), item.variantName].filter(Boolean).join(", ")}
          actions={
            !(disabled || isMoney) && (
              <IconButton iconName="delete" $color="danger" buttonName={t("Delete")} onPress={onRemove} />
            )
          }
        >
          {name}
        </SectionHeader>
      </div>
      {isMoney ? (
        <>
          <LabelledValue label={t(ITEM_FIELD_NAMES.count)}>{item.count}</LabelledValue>
          <LabelledValue label={t(ITEM_FIELD_NAMES.ori_count)}>{item.ori_count}</LabelledValue>
          <LabelledValue label={t(ITEM_FIELD_NAMES.unit_p_amount)}>
            {formatUnitPrice(item, currency)}
          </LabelledValue>
        </>
      ) : (
        <>
          <FormNumberField {...describeField(index, "count")} hasSteppers />
          <FormNumberField {...describeField(index, "ori_count")} hasSteppers />
          <FormNumberField
            {...describeField(index, "unit_p_amount")}
            currency={item.unit_p_curr || currency}
          />
        </>
      )}
    </section>
  );
}

/**
 * Builds the path by which the form finds the value: index 2 and "count" give "items.2.count".
 * Label and path come from the same name, so they cannot come apart, and zero is the lowest value
 * for all three fields.
 */
const describeField = (index: number, name: "count" | "ori_count" | "unit_p_amount") => ({
  name: `items.${index}.${name}`,
  i18nLabel: ITEM_FIELD_NAMES[name],
  minValue: 0,
});
