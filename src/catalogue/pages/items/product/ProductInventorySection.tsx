import { useState } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../../contracts/records/Branch.ts";
import type { BranchInventory } from "../../../../../contracts/records/Product.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { TimeService } from "../../../../core/time/TimeService.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { Toast } from "../../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { InventoryLog } from "./InventoryLog.tsx";
import { type ProductForm, sumLevels, withTypedStock } from "./productForm.ts";

const OVERALL = "overall";

export interface ProductInventorySectionProps {
  /** A new product has no log yet. */
  create: boolean;
}

export function ProductInventorySection({ create }: ProductInventorySectionProps) {
  const { t } = useTranslation();
  const branches = useAppContext().branches ?? [];
  const [tab, setTab] = useState(OVERALL);
  const hasSeveral = branches.length > 1;
  const branch = hasSeveral ? branches.find(({ branchId }) => branchId === tab) : undefined;
  const tabs = [
    { id: OVERALL, label: t("Overall") },
    ...branches.map(({ branchId, name }) => ({ id: branchId, label: name || t("Branch") })),
  ];
  return (
    <Card header={t("Inventories")}>
      <Stack>
        {hasSeveral && (
          <Tabs
            variant="underline"
            aria-label={t("Inventories")}
            items={tabs}
            selectedItem={branch?.branchId ?? OVERALL}
            onItemSelected={setTab}
          />
        )}
        {branch ? <BranchLevel key={branch.branchId} branch={branch} /> : <Total hasSeveral={hasSeveral} />}
        {!create && <InventoryLog />}
      </Stack>
    </Card>
  );
}

/** The stock as it was last read, what was typed over it, and the two together. */
function useStock() {
  const levels = useField<ProductForm, "typedLevels">("typedLevels");
  const total = useField<ProductForm, "typedTotal">("typedTotal", "StockLevel");
  const [branchInventory, stk_totalAmount] = useWatch<ProductForm, ["branchInventory", "stk_totalAmount"]>({
    name: ["branchInventory", "stk_totalAmount"],
  });
  const withLevels = { branchInventory, stk_totalAmount, typedLevels: levels.value };
  return { levels, total, stored: branchInventory, counted: withTypedStock(withLevels) };
}

function Total({ hasSeveral }: { hasSeveral: boolean }) {
  const { t } = useTranslation();
  const { total, counted } = useStock();
  const untyped = counted.stk_totalAmount ?? 0;
  const enteredTotal = total.value ?? untyped;
  const calculatedTotal = sumLevels(counted.branchInventory);
  return (
    <>
      <NumberField
        fullWidth
        isRequired
        label={t(hasSeveral ? "TotalStockAcrossAllBranches" : "StockLevel")}
        description={t("LiveCountDescription")}
        placeholder="0"
        value={enteredTotal}
        isDisabled={total.isDisabled}
        errorMessage={total.errorMessage}
        onChange={(typed) => total.onChange(typed === untyped ? undefined : typed)}
        onEmptied={() => total.onChange(Number.NaN)}
      />
      {hasSeveral && !Number.isNaN(enteredTotal) && enteredTotal !== calculatedTotal && (
        <Toast toastId="stock-mismatch" variant="banner" color="warning" iconName="error" hideClose>
          {t("StockMismatchWarning", { enteredTotal, calculatedTotal })}
        </Toast>
      )}
    </>
  );
}

function BranchLevel({ branch: { branchId, name } }: { branch: Branch }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { levels, total, stored, counted } = useStock();
  const isMeant = (other: BranchInventory) => other.branchId === branchId;
  const entry = counted.branchInventory?.find(isMeant);
  const { errors } = useFormState<ProductForm>({ name: "typedLevels" });
  const error = errors.typedLevels?.[levels.value?.findIndex(isMeant) ?? -1]?.stockLevel;

  function setLevel(stockLevel: number) {
    const typed = levels.value?.filter((other) => !isMeant(other)) ?? [];
    if (stockLevel !== (stored?.find(isMeant)?.stockLevel ?? 0)) {
      typed.push({ branchId, branchName: name, stockLevel, lastUpdated: TimeService.now() });
    }
    levels.onChange(typed.length > 0 ? typed : undefined);
    total.onChange(undefined);
  }

  return (
    <Stack $size="S_100">
      <NumberField
        fullWidth
        isRequired
        label={t("StockLevel")}
        description={t("StockLevelForBranch", { branchName: name || t("ThisBranch") })}
        placeholder="0"
        value={entry?.stockLevel ?? 0}
        isDisabled={levels.isDisabled}
        errorMessage={translateFieldError("StockLevel", error?.message)}
        onChange={setLevel}
        onEmptied={() => setLevel(Number.NaN)}
      />
      {Boolean(entry?.lastUpdated) && (
        <Text $preset="pSmall" $colorTheme="subtle">
          {t("LastUpdated")}:{" "}
          {formatTime({ timestamp: entry?.lastUpdated, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 })}
        </Text>
      )}
    </Stack>
  );
}
