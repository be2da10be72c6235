/*
 * Shows the pricing part of an item's form: a strategy select, and below it the inputs of the
 * chosen strategy. The strategy is watched in the form's state, so writing a new one there swaps
 * the inputs. Before StrategySelect writes a choice it calls clearOthers, which empties the values
 * that the new strategy does not use. For a varied price, the form's variants array is edited as a
 * table.
 */
import { useMemo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import type { CatalogueVariant } from "../../../../contracts/records/CatalogueItem.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { translateFieldError } from "../../../core/values/translateFieldError.ts";
import { FormDecimalCell } from "../../../design-system/collection/cells/FormDecimalCell.tsx";
import { FormTextCell } from "../../../design-system/collection/cells/FormTextCell.tsx";
import { FieldArrayTable } from "../../../design-system/collection/simple/FieldArrayTable.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { Lockable } from "../details/Lockable.tsx";
import { StrategySelect, type StrategySelectProps } from "./StrategySelect.tsx";

type Priced = Pick<Service, "priceStrategy" | "price" | "variants" | "customMessage">;

/** The price of a service or a product: one amount, one for each variant, or words. */
export function PriceFields({ options }: Pick<StrategySelectProps, "options">) {
  const { t } = useTranslation();
  const { setValue, getValues, clearErrors } = useFormContext<Priced>();
  // A record without a strategy counts as fixed. PRICE_CHECKS uses the same default, and the two
  // have to agree, or a price could be demanded that has no input.
  const strategy = useWatch<Priced, "priceStrategy">({ name: "priceStrategy" }) ?? PRICE_STRATEGY.fixed;

  // Varied keeps the variants and empties the amount, fixed does the opposite, and another choice
  // empties both. The custom message stays in each case.
  function clearOthers(chosen: PRICE_STRATEGY) {
    // setValue leaves the dirty state alone unless it is told otherwise, so shouldDirty is what
    // makes the clearing count as a change.
    if (chosen !== PRICE_STRATEGY.varied) setValue("variants", [], { shouldDirty: true });
    // Only the amount goes: { amount: 25, currency: "myr" } keeps its currency.
    if (chosen !== PRICE_STRATEGY.fixed) {
      setValue("price", { ...getValues("price"), amount: undefined }, { shouldDirty: true });
    }
    // No validation is asked for above, so errors of inputs that are about to disappear have to be
    // removed by hand.
    clearErrors(["price", "variants"]);
  }

  return (
    <>
      <StrategySelect options={options} onChosen={clearOthers} />
      {strategy === PRICE_STRATEGY.fixed && (
        <FormNumberField
          name="price.amount"
          i18nLabel="DefaultPrice"
          unit="money"
          placeholder="188"
          isRequired
        />
      )}
      {strategy === PRICE_STRATEGY.varied && <Variants />}
      {strategy === PRICE_STRATEGY.custom && (
        <FormTextField
          name="customMessage"
          isMultiline
          optional
          label={t("CustomMessage")}
          placeholder={t("CustomMessagePlaceholder")}
        />
      )}
    </>
  );
}

function Variants() {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // Memoised because the price cell is an inline function, which would otherwise be a new one at
  // each render.
  const columns = useMemo((): ColumnDefinition[] => {
    const meta = { isEditable: true, fieldArrayName: "variants" };
    return [
      {
        id: "name",
        header: t("Name"),
        cell: FormTextCell,
        minSize: 120,
        meta: { ...meta, headerIconName: "text" },
      },
      {
        id: "price.amount",
        header: t("Price"),
        cell: (context) => <FormDecimalCell {...context} currency={currency} />,
        minSize: 140,
        meta: { ...meta, headerIconName: "cash" },
      },
    ];
  }, [t, currency]);
  // A new row needs its id at once, because PRICED_JOINS matches variants by id. Its amount of 0
  // is a number, so it passes the check that each variant has a price.
  return (
    <>
      <Text $preset="h5">{t("Variants")}</Text>
      <Lockable>
        <FieldArrayTable
          fieldArrayName="variants"
          columns={columns}
          fullWidth
          displayAddRowButton
          displayRemoveRowColumn
          defaultRow={(): CatalogueVariant => ({
            id: createRandomId(),
            name: "",
            price: { currency, amount: 0 },
          })}
          translateErrorMessage={(_, message) => translateFieldError("Price", message) ?? ""}
        />
      </Lockable>
    </>
  );
}
