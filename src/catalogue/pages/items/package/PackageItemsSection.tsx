/*
 * Shows the rows of a package as an editable table bound to the form's "items" array. The columns
 * come from buildPackageItemColumns, and their cells need the options provider around the table. A
 * new row takes its kind from the package type at the moment of adding, and row errors are
 * translated with the name of the field they belong to, or "Item" for other fields.
 */
import { useMemo } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CataloguePackage } from "../../../../../contracts/records/CataloguePackage.ts";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FieldArrayTable } from "../../../../design-system/collection/simple/FieldArrayTable.tsx";
import { useBusinessCurrency } from "../../../../payments/records/useBusinessCurrency.ts";
import { Lockable } from "../../details/Lockable.tsx";
import { buildPackageItemColumns } from "./buildPackageItemColumns.tsx";
import { PackageItemOptionsProvider } from "./PackageItemOptions.tsx";
import { createPackageItem } from "./packageForm.ts";

/** How errors call the fields of a row. */
const ROW_FIELD_NAMES: Record<string, string> = { type: "Type", unit_p_amount: "Value" };

export function PackageItemsSection() {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // Reading the type with getValues gives the current one on each added row, without redrawing the
  // section when the type changes.
  const { getValues } = useFormContext<CataloguePackage>();
  // Rebuilding the columns would also make a new cell function for the value column, so they are
  // kept until the currency or the language function changes.
  const columns = useMemo(() => buildPackageItemColumns({ currency, t }), [currency, t]);
  return (
    <Card header={t("Items")}>
      <PackageItemOptionsProvider>
        <Lockable>
          <FieldArrayTable
            fieldArrayName="items"
            columns={columns}
            fullWidth
            displayAddRowButton
            displayRemoveRowColumn
            defaultRow={() => createPackageItem(getValues("type"))}
            translateErrorMessage={(field, message) =>
              translateFieldError(ROW_FIELD_NAMES[field] ?? "Item", message) ?? ""
            }
          />
        </Lockable>
      </PackageItemOptionsProvider>
    </Card>
  );
}
