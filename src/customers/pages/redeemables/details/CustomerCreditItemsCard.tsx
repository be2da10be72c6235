/*
 * Lists the items of a credit from the surrounding form, as a table on large screens and as blocks
 * on smaller ones. The current items help decide whether the table is read-only, and that choice
 * in turn picks static or editable columns and whether rows can be removed.
 */
import { useMemo } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { standsForMoney } from "../../../../../rules/redeemables.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FieldArrayTable } from "../../../../design-system/collection/simple/FieldArrayTable.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { buildEditableCreditItemColumns, buildStaticCreditItemColumns } from "../creditItemColumns.tsx";
import { CreditItemBlocks } from "./CreditItemBlocks.tsx";
import { ITEM_FIELD_NAMES } from "./redeemableSchemas.ts";

export interface CustomerCreditItemsCardProps {
  /** What stands for the money of a credit package is not counted by hand. */
  isCreditPackage: boolean;
}

export function CustomerCreditItemsCard({ isCreditPackage }: CustomerCreditItemsCardProps) {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  const { disabled } = useFormState();
  const currency = useAppContext().business?.currency;
  // Watched, so the count in the header and the read-only choice follow unsaved edits. A record
  // without items counts as an empty list.
  const items = useWatch<CustomerCredit, "items">({ name: "items" }) ?? [];
  // A credit package is locked when all its items stand for money; one with a money item and a
  // service stays editable. every is true for an empty list, so a package without items is
  // read-only too, whereas an empty credit that is no package can be edited unless the form is
  // disabled.
  const isReadOnly = disabled || (isCreditPackage && items.every(standsForMoney));
  // Depends on the boolean and not on the items, so typing in a row does not rebuild the columns
  // while isReadOnly stays the same.
  const columns = useMemo(() => {
    if (isReadOnly) return buildStaticCreditItemColumns(t, currency);
    return buildEditableCreditItemColumns(t, { currency, isCreditPackage });
  }, [isReadOnly, t, currency, isCreditPackage]);
  return (
    <Card
      header={
        <SectionHeader
          description={t("RedeemableItemsDesc")}
        >{`${t("Items")} (${items.length})`}</SectionHeader>
      }
    >
      {isLargeScreen ? (
        <FieldArrayTable
          fieldArrayName="items"
          columns={columns}
          displayRemoveRowColumn={!isReadOnly}
          {...(isCreditPackage && { isRowKept: standsForMoney })}
          fullWidth
          translateErrorMessage={(field, message) =>
            translateFieldError(Reflect.get(ITEM_FIELD_NAMES, field) ?? field, message) ?? ""
          }
        />
      ) : (
        <CreditItemBlocks currency={currency} isCreditPackage={isCreditPackage} />
      )}
    </Card>
  );
}
