import { useFieldArray, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CustomerCredit, CustomerCreditItem } from "../../../../../contracts/records/Redeemables.ts";
import { getCurrencySymbol } from "../../../../core/money/currencies.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { NoItems } from "../../../../design-system/collection/table/NoItems.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { StepperNumberField } from "../../../../design-system/numbers/StepperNumberField.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { nameCreditItem } from "../../../records/redeemables/redeemableFacts.ts";
import styles from "../form.module.css";
import { ITEM_FIELD_NAMES } from "./redeemableSchemas.ts";

export interface CreditItemBlocksProps {
  /** For items that name none. */
  currency: string | undefined;
}

/** A credit's items one below the other, for screens on which a table would leave their counts out of sight. */
export function CreditItemBlocks({ currency }: CreditItemBlocksProps) {
  const { fields, remove } = useFieldArray<CustomerCredit, "items">({ name: "items" });
  if (fields.length === 0) return <NoItems />;
  return fields.map((item, index) => (
    <ItemBlock key={item.id} {...{ item, index, currency }} onRemove={() => remove(index)} />
  ));
}

interface ItemBlockProps extends CreditItemBlocksProps {
  item: CustomerCreditItem;
  index: number;
  onRemove: () => void;
}

function ItemBlock({ item, index, currency, onRemove }: ItemBlockProps) {
  const { t } = useTranslation();
  const { disabled } = useFormState();
  const name = nameCreditItem(item, t);
  return (
    <section aria-label={name} className={styles.item}>
      <div className={styles.wide}>
        <SectionHeader
          $preset="h5"
          description={[item.name && item.type && t(item.type), item.variantName].filter(Boolean).join(", ")}
          actions={
            !disabled && (
              <IconButton iconName="delete" $color="danger" buttonName={t("Delete")} onPress={onRemove} />
            )
          }
        >
          {name}
        </SectionHeader>
      </div>
      <StepperNumberField {...useItemField(index, "count")} />
      <StepperNumberField {...useItemField(index, "ori_count")} />
      <NumberField
        {...useItemField(index, "unit_p_amount")}
        shadowTextFront={getCurrencySymbol(item.unit_p_curr || currency)}
        formatOptions={{ maximumFractionDigits: 2 }}
      />
    </section>
  );
}

function useItemField(index: number, name: "count" | "ori_count" | "unit_p_amount") {
  const { t } = useTranslation();
  const field = useField(`items.${index}.${name}`, ITEM_FIELD_NAMES[name]);
  return { ...field, label: t(ITEM_FIELD_NAMES[name]), minValue: 0, fullWidth: true };
}
