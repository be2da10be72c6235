import { useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../../contracts/records/Branch.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { TimeService } from "../../../../core/time/TimeService.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { Toast } from "../../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { ItemNumberField } from "../ItemNumberField.tsx";
import { InventoryLog } from "./InventoryLog.tsx";
import { type ProductForm, putEntry, sumLevels } from "./productForm.ts";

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

function Total({ hasSeveral }: { hasSeveral: boolean }) {
  const { t } = useTranslation();
  const { setValue } = useFormContext<ProductForm>();
  const enteredTotal = useWatch<ProductForm, "stk_totalAmount">({ name: "stk_totalAmount" }) ?? 0;
  const calculatedTotal = sumLevels(useWatch<ProductForm, "branchInventory">({ name: "branchInventory" }));
  return (
    <>
      <ItemNumberField
        name="stk_totalAmount"
        i18nLabel={hasSeveral ? "TotalStockAcrossAllBranches" : "StockLevel"}
        description={t("LiveCountDescription")}
        placeholder="0"
        fallback={0}
        isRequired
        onChange={() => setValue("isTotalTyped", true)}
      />
      {hasSeveral && enteredTotal !== calculatedTotal && (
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
  const { setValue } = useFormContext<ProductForm>();
  const inventory = useField<ProductForm, "branchInventory">("branchInventory");
  const entry = inventory.value?.find((other) => other.branchId === branchId);

  function setLevel(stockLevel: number) {
    const entries = putEntry(inventory.value ?? [], {
      branchId,
      branchName: name,
      stockLevel,
      lastUpdated: TimeService.now(),
    });
    inventory.onChange(entries);
    setValue("stk_totalAmount", sumLevels(entries), { shouldDirty: true });
    setValue("isTotalTyped", undefined);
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
        isDisabled={inventory.isDisabled}
        onChange={setLevel}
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
