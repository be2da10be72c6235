/*
 * Draws one credit line of the grant form: a type, an item of that type, a variant where the
 * service has any, and a quantity. The line lives in the form and is read and written through
 * useGrantLine by its index, so nothing is kept here. Choices hang on one another from type to
 * item to variant, and a new choice higher up clears what was chosen below it.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { useServices } from "../../../../catalogue/records/useServices.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import type { CreditLine } from "../../../records/redeemables/listCreditGrants.ts";
import styles from "../form.module.css";
import { QuantityField } from "./QuantityField.tsx";
import { useGrantLine } from "./useGrantLine.ts";

export interface PricedOption {
  value: string;
  label: string;
  price: number;
}

export interface CreditLineFieldsProps {
  index: number;
  /** What there is to choose from, for each type. */
  options: Partial<Record<CATALOGUE_TYPE, PricedOption[]>>;
}

const { PACKAGE, SERVICE, PRODUCT } = CATALOGUE_TYPE;

export const CREDIT_LINE_TYPE_OPTIONS = [PACKAGE, SERVICE, PRODUCT].map((value) => ({
  value,
  i18nLabel: value,
}));

/** What an earlier try left in the line is about the thing that was chosen then. */
const NO_VARIANT = {
  variantId: undefined,
  variantName: undefined,
  customerCreditIds: undefined,
  countBefore: undefined,
};

export function CreditLineFields({ index, options }: CreditLineFieldsProps) {
  const { t } = useTranslation();
  const { line, change, readError } = useGrantLine<CreditLine>(index);
  // A line without a type is treated as a service, for the list of items as well as for the
  // variants.
  const { type = SERVICE, itemId } = line;
  const items = options[type] ?? [];
  const { getServiceVariantsOptions } = useServices();
  // An empty list, as packages and products get, also hides the variant field below.
  const variants = useMemo(
    () => (type === SERVICE ? getServiceVariantsOptions(itemId) : []),
    [type, itemId, getServiceVariantsOptions],
  );

  function chooseItem(id: string) {
    const item = items.find(({ value }) => value === id);
    // Choosing the same item again changes nothing, so its variant and what an earlier try left in
    // the line survive.
    if (item && id !== itemId) change({ ...NO_VARIANT, itemId: id, itemName: item.label, price: item.price });
  }

  function chooseVariant(id: string) {
    if (id === line.variantId) return;
    // An id that matches no variant leaves label and value undefined, which takes the variant off
    // the line.
    const { label, value, data } = variants.find((variant) => variant.value === id) ?? {};
    change({ ...NO_VARIANT, variantId: value, variantName: label, price: data?.price?.amount ?? line.price });
  }

  // A new type empties the item and puts the quantity back to 1.
  return (
    <div className={styles.fields}>
      <Select
        label={t("Type")}
        placeholder="-"
        items={CREDIT_LINE_TYPE_OPTIONS}
        selectedKey={type}
        onSelectionChange={(chosen) =>
          chosen !== type && change({ ...NO_VARIANT, type: chosen, itemId: "", itemName: "", quantity: 1 })
        }
      />
      <Select
        label={t("Item")}
        placeholder="-"
        searchable
        items={items}
        selectedKey={itemId || null}
        onSelectionChange={chooseItem}
        errorMessage={readError("itemId", "Item")}
      />
      {variants.length > 0 && (
        <Select
          label={t("Variant")}
          placeholder={t("SelectVariantOptional")}
          items={line.variantId ? [{ value: "", label: "-" }, ...variants] : variants}
          selectedKey={line.variantId ?? null}
          onSelectionChange={chooseVariant}
        />
      )}
      <QuantityField index={index} isUnsettled={line.countBefore !== undefined} />
    </div>
  );
}
