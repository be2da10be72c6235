/*
 * Shows and edits a product's stock: the total, or one branch's level behind a tab if there are
 * several branches. Both views go through `useCount`, which writes what is typed to the form field
 * `typedCounts` and leaves `branchInventory` and `stk_totalAmount` as they are. On each render
 * `withTypedStock` lays the typed counts over those two, so a level typed on one tab is already
 * part of the total on the other. The tab is the only state held here; the counts live in the form
 * and outlast a change of tab.
 */
import { useState } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ALL_BRANCHES } from "../../../../../contracts/catalogue.ts";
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
import { findStoredCount, type ProductForm, sumLevels, withTypedStock } from "./productForm.ts";

/**
 * Serves as a tab's id and nothing else. In the counts the total goes by `ALL_BRANCHES`.
 */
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
  // Undefined means that the total is shown: on the overall tab, with fewer than two branches, or
  // when the chosen branch has left the list. The tab strip falls back to `OVERALL` in the same
  // cases, so it agrees with the field below it.
  const branch = hasSeveral ? branches.find(({ branchId }) => branchId === tab) : undefined;
  const tabs = [
    { id: OVERALL, label: t("Overall") },
    ...branches.map(({ branchId, name }) => ({ id: branchId, label: name || t("Branch") })),
  ];
  // The `key` makes React mount `BranchLevel` anew for each branch, so no state inside its number
  // field passes from one branch to the next.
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

/** One count as it is shown: the total, or a branch's level. */
function useCount(branchId: string, branchName?: string) {
  const { value: typed = [], onChange, isDisabled } = useField<ProductForm, "typedCounts">("typedCounts");
  const { errors, isSubmitSuccessful: isSent } = useFormState<ProductForm>({ name: "typedCounts" });
  const [branchInventory, stk_totalAmount] = useWatch<ProductForm, ["branchInventory", "stk_totalAmount"]>({
    name: ["branchInventory", "stk_totalAmount"],
  });
  const stock = { branchInventory, stk_totalAmount };
  const isMeant = (count: BranchInventory) => count.branchId === branchId;
  // A typed total is dropped along with this count's old entry, so editing a level has the total
  // summed again. With levels 3 and 4 and a typed total of 10, typing 5 over the 3 leaves a total
  // of 5 + 4 = 9.
  const others = typed.filter((count) => !isMeant(count) && count.branchId !== ALL_BRANCHES);
  // Errors are filed by position in the list. Without an entry for this count the index is -1,
  // where no error is found.
  const error = errors.typedCounts?.[typed.findIndex(isMeant)]?.stockLevel;

  function setCount(stockLevel: number) {
    const stored = findStoredCount(stock, branchId);
    // Kept from the first keystroke on, not renewed with each one. `applyProductEdit` needs the
    // count that typing began from, to hold it against what is stored at the time of saving.
    const before = typed.find(isMeant)?.before ?? stored;
    // What the field would show without an entry of its own. With stored levels 3 and 4, a total
    // of 7 and the 3 typed over as 5, this is 9 for the total: typing 9 then adds nothing, while
    // typing 7 is an edit although 7 is stored.
    const untyped = findStoredCount(withTypedStock({ ...stock, typedCounts: others }), branchId);
    const count = { branchId, branchName, stockLevel, before, lastUpdated: TimeService.now() };
    // Where a till has sold since, the first digit may be what is stored by now. And what was sent may have been stored,
    // though no answer came.
    const isEdit = stockLevel !== untyped || before !== stored || isSent;
    // The old entry is not among `others`, so a branch has one entry at most. With none left the
    // field goes back to undefined, as in a form where no count was typed.
    const counts = isEdit ? [...others, count] : others;
    onChange(counts.length > 0 ? counts : undefined);
  }

  const counted = withTypedStock({ ...stock, typedCounts: typed });
  return {
    counted,
    fieldProps: {
      fullWidth: true,
      isRequired: true,
      placeholder: "0",
      value: findStoredCount(counted, branchId),
      isDisabled,
      errorMessage: translateFieldError("StockLevel", error?.message),
      onChange: setCount,
      // An emptied field is kept as `NaN`, which differs from any count and so passes as an edit.
      // The schema then refuses it as not whole. Without an entry the stored number would jump
      // back into the field.
      onEmptied: () => setCount(Number.NaN),
    },
  };
}

/**
 * Without several branches this is the one count on the card, and it is labelled as a plain stock
 * level. It is still written as the total, not as the level of the single branch.
 */
function Total({ hasSeveral }: { hasSeveral: boolean }) {
  const { t } = useTranslation();
  const { counted, fieldProps } = useCount(ALL_BRANCHES);
  const enteredTotal = fieldProps.value;
  const calculatedTotal = sumLevels(counted.branchInventory);
  // `NaN` differs from every sum, so without its own test an emptied field would raise the warning
  // as well. A total of 10 over levels 3 and 4 warns with 10 against 7.
  return (
    <>
      <NumberField
        {...fieldProps}
        label={t(hasSeveral ? "TotalStockAcrossAllBranches" : "StockLevel")}
        description={t("LiveCountDescription")}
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
  // The name goes into the typed entry, where it labels a branch that had no entry before and
  // names the count when it is compared on saving.
  const { counted, fieldProps } = useCount(branchId, name);
  // Read from the counted stock, so a level that differs from the stored one shows the time at
  // which it was typed. `Boolean` below keeps React from printing a bare 0.
  const lastUpdated = counted.branchInventory?.find((entry) => entry.branchId === branchId)?.lastUpdated;
  return (
    <Stack $size="S_100">
      <NumberField
        {...fieldProps}
        label={t("StockLevel")}
        description={t("StockLevelForBranch", { branchName: name || t("ThisBranch") })}
      />
      {Boolean(lastUpdated) && (
        <Text $preset="pSmall" $colorTheme="subtle">
          {t("LastUpdated")}:{" "}
          {formatTime({ timestamp: lastUpdated, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 })}
        </Text>
      )}
    </Stack>
  );
}
