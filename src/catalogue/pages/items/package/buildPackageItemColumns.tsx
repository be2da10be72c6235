/*
 * Defines the columns of the package items table and the cells that edit them. Each select cell
 * reads its row from the form, picks the options that fit it, and hands them to Choice together
 * with a function that turns the chosen option into a row change. Choice writes that change field
 * by field and then validates the whole list. The value and quantity columns use ready-made number
 * cells instead.
 */
import type { TFunction } from "i18next";
import { useMemo, useState } from "react";
import { get, useFormContext, useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { CataloguePackage, PackageItem } from "../../../../../contracts/records/CataloguePackage.ts";
import { FieldCell } from "../../../../design-system/collection/cells/FieldCell.tsx";
import { FormDecimalCell } from "../../../../design-system/collection/cells/FormDecimalCell.tsx";
import { FormNumberCell } from "../../../../design-system/collection/cells/FormNumberCell.tsx";
import type {
  CellContext,
  ColumnDefinition,
} from "../../../../design-system/collection/table/ColumnDefinition.ts";
import { nameColumn } from "../../../../design-system/collection/table/nameColumn.ts";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import type { SelectItem } from "../../../../design-system/selects/SelectItem.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { usePackageItemOptions } from "./PackageItemOptions.tsx";
import {
  chooseItem,
  chooseKind,
  chooseVariant,
  NEW_PACKAGE_ITEM,
  PACKAGE_ITEM_TYPE_OPTIONS,
} from "./packageForm.ts";

const { SERVICE, TOPUP } = CATALOGUE_TYPE;

export function buildPackageItemColumns({
  currency,
  t,
}: {
  currency: string;
  t: TFunction;
}): ColumnDefinition[] {
  // The array name has to match the fieldArrayName of the table and the "items" paths that the
  // cells build for themselves.
  const meta = (headerIconName: IconName) => ({ headerIconName, isEditable: true, fieldArrayName: "items" });
  return [
    {
      id: "type",
      header: t("Type"),
      cell: PackageItemTypeCell,
      size: 130,
      minSize: 130,
      meta: meta("product"),
    },
    { id: "id", header: t("Item"), cell: PackageItemCell, size: 320, minSize: 250, meta: meta("service") },
    {
      id: "variantId",
      header: t("Variant"),
      cell: PackageItemVariantCell,
      size: 180,
      minSize: 180,
      meta: meta("service"),
    },
    {
      id: "unit_p_amount",
      header: t("Value"),
      // Wrapped because the cell context does not bring the currency. It is the one passed in for
      // the whole table, not the row's own unit_p_curr.
      cell: (context) => <FormDecimalCell {...context} currency={currency} />,
      size: 160,
      minSize: 160,
      meta: meta("cash"),
    },
    {
      id: "count",
      header: t("Quantity"),
      cell: FormNumberCell,
      size: 150,
      minSize: 150,
      meta: meta("quantity"),
    },
  ];
}

function PackageItemTypeCell(cell: CellContext) {
  const { t } = useTranslation();
  const row = useRow(cell);
  const packageType = useWatch<CataloguePackage, "type">({ name: "type" });
  // An option stays when "is a top-up" and "is a credit package" are both true or both false. So
  // "credit" leaves Topup, "bundle" leaves Service and Product, and without a package type all
  // three stay.
  const options = useMemo(
    () =>
      PACKAGE_ITEM_TYPE_OPTIONS.filter(
        ({ value }) => !packageType || (value === TOPUP) === (packageType === "credit"),
      ),
    [packageType],
  );
  return (
    <Choice
      cell={cell}
      options={options}
      value={row.type}
      label={t(row.type)}
      toChange={({ value }) => chooseKind(value)}
    />
  );
}

function PackageItemCell(cell: CellContext) {
  const row = useRow(cell);
  // Read before the early return for top-ups, so that the hooks run in the same order when the row
  // changes its type.
  const options = usePackageItemOptions().optionsByType[row.type] ?? [];
  if (row.type === TOPUP) return <NotRequired />;
  return (
    <Choice
      searchable
      cell={cell}
      options={options}
      value={row.id}
      label={row.name}
      toChange={({ value, data }) => chooseItem(row, value, data)}
    />
  );
}

function PackageItemVariantCell(cell: CellContext) {
  const row = useRow(cell);
  const { getServiceById } = usePackageItemOptions();
  // Variants are looked up for services alone. An unknown id or a service without variants ends in
  // an empty list, and the cell then shows that nothing is required.
  const variants = row.type === SERVICE ? getServiceById(row.id)?.variants : undefined;
  // The whole variant travels as data, because chooseVariant needs its price as well as its id and
  // name.
  const options = useMemo(
    () => (variants ?? []).map((data) => ({ value: data.id ?? "", label: data.name ?? "", data })),
    [variants],
  );
  if (options.length === 0) return <NotRequired />;
  return (
    <Choice
      searchable
      cell={cell}
      options={options}
      value={row.variantId}
      label={row.variantName}
      toChange={({ data }) => chooseVariant(data)}
    />
  );
}

/** A row that is being removed is drawn once more. */
const useRow = ({ rowIndex }: CellContext): PackageItem =>
  useWatch<CataloguePackage, `items.${number}`>({ name: `items.${rowIndex}` }) ?? NEW_PACKAGE_ITEM;

interface ChoiceProps<Option> {
  cell: CellContext;
  options: readonly Option[];
  value: string | undefined;
  /** What the row has stored: shown where the value is no longer on offer. */
  label: string | undefined;
  searchable?: boolean;
  /**
   * Gives the fields to write. A key with undefined clears its field, while a key that is left out
   * keeps what the row has.
   */
  toChange(chosen: Option): Partial<PackageItem>;
}

/**
 * The select shared by the type, item and variant cells. It finds its field from the row index and
 * the column id, so a column's id must be the name of the row field it edits.
 */
function Choice<Option extends SelectItem<string>>(props: ChoiceProps<Option>) {
  const { cell, options, value, label, searchable, toChange } = props;
  const { setValue, trigger } = useFormContext();
  const path = `items.${cell.rowIndex}`;
  const { errors, disabled } = useFormState({ name: "items" });
  // Errors are nested like the data: the item column of the first row looks at "items.0.id".
  const isInvalid = Boolean(get(errors, `${path}.${cell.column.id}`));
  // A select prepares every option that it is given, and most rows are never opened.
  const [isUsed, setUsed] = useState(false);
  // With options a, b and c and the value b, an unused select gets just b, and all three once it
  // is focused or opened. A stored value x that is no longer offered comes first as a disabled
  // entry, followed by a, and later by all three. Without a value the unused select gets a alone.
  const items = useMemo((): readonly SelectItem<string>[] => {
    const chosen = options.find((option) => option.value === value);
    const stored = value && !chosen ? [{ value, label: label || value, isDisabled: true }] : [];
    return [...stored, ...(isUsed ? options : chosen ? [chosen] : options.slice(0, 1))];
  }, [options, value, label, isUsed]);

  function choose(key: string) {
    const chosen = options.find((option) => option.value === key);
    // Choosing the same item again must do nothing: toChange would put the listed price back over
    // an amount typed by hand. A key that is not on offer, such as the disabled stored one, is
    // ignored too.
    if (!chosen || key === value) return;
    // One choice can reach other columns. Choosing another service writes its id, name, currency
    // and amount and clears both variant fields, but leaves the count.
    for (const [field, content] of Object.entries(toChange(chosen))) {
      setValue(`${path}.${field}`, content, { shouldDirty: true });
    }
    // Validated once, after all the writes, so that no half-changed row is judged. The whole list
    // is checked, not just this field.
    void trigger("items");
  }

  return (
    <FieldCell isInvalid={isInvalid}>
      <Select
        variant="cell"
        aria-label={nameColumn(cell.column)}
        placeholder="-"
        hasDescription
        searchable={searchable}
        items={items}
        selectedKey={value || null}
        isInvalid={isInvalid}
        isDisabled={disabled}
        onFocus={() => setUsed(true)}
        onOpenChange={() => setUsed(true)}
        onSelectionChange={choose}
      />
    </FieldCell>
  );
}

/**
 * Stands in for the select where the row has nothing to choose.
 */
function NotRequired() {
  const { t } = useTranslation();
  return (
    <Text $colorTheme="subtle">
      <em>{t("NotRequired")}</em>
    </Text>
  );
}
