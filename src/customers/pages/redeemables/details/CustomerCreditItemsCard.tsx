import { useMemo } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FieldArrayTable } from "../../../../design-system/collection/simple/FieldArrayTable.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { buildEditableCreditItemColumns, buildStaticCreditItemColumns } from "../creditItemColumns.tsx";

const ITEM_FIELDS: Record<string, string> = {
  id: "Item",
  count: "Quantity",
  ori_count: "TotalQuantity",
  unit_p_amount: "UnitPrice",
};

export function CustomerCreditItemsCard() {
  const { t } = useTranslation();
  const { disabled } = useFormState();
  const currency = useAppContext().business?.currency;
  const items = useWatch<CustomerCredit, "items">({ name: "items" }) ?? [];
  const columns = useMemo(
    () => (disabled ? buildStaticCreditItemColumns : buildEditableCreditItemColumns)(t, currency),
    [disabled, t, currency],
  );
  return (
    <Card
      header={
        <SectionHeader
          description={t("RedeemableItemsDesc")}
        >{`${t("Items")} (${items.length})`}</SectionHeader>
      }
    >
      <FieldArrayTable
        fieldArrayName="items"
        columns={columns}
        displayRemoveRowColumn={!disabled}
        fullWidth
        translateErrorMessage={(field, message) =>
          translateFieldError(ITEM_FIELDS[field] ?? field, message) ?? ""
        }
      />
    </Card>
  );
}
