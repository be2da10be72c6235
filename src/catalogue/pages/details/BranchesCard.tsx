/*
 * Binds a multiple select to the form field `availBranches`, between whatever settings the caller
 * puts above and below it. The options come from the app's context, the selection from the form,
 * and each change is written back as a list of plain values.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ALL_BRANCHES } from "../../../../contracts/catalogue.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { CollapsibleCard } from "../../../design-system/display/cards/CollapsibleCard.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { TagSelect } from "../../../design-system/selects/TagSelect.tsx";

export interface BranchesCardProps {
  /** Further settings, above the branches. */
  children?: ReactNode;
  /** And those below them. */
  lastFields?: ReactNode;
}

/** Where a record is on offer. */
export function BranchesCard({ children, lastFields }: BranchesCardProps) {
  const { t } = useTranslation();
  // May be absent; the select then offers only the entry for all branches.
  const { branches } = useAppContext();
  // Finds its field by name in the surrounding form. A record without the field shows nothing
  // selected, which is not the same as all branches.
  const { value, onChange, onBlur, isDisabled } = useField<{ availBranches?: string[] }, "availBranches">(
    "availBranches",
  );
  // The select hands back whole options, but the form keeps their values only: picking the
  // branches with the ids "b1" and "b2" stores ["b1", "b2"]. The entry for all is stored as
  // `ALL_BRANCHES` and not as a list of ids.
  return (
    <CollapsibleCard header={t("AdditionalSettings")}>
      <Stack>
        {children}
        <TagSelect
          fullWidth
          selectionMode="multiple"
          label={t("AvailableInBranches")}
          description={t("SelectBranchesDesc")}
          placeholder={t("SelectFieldd", { field: t("Branches") })}
          allValue={ALL_BRANCHES}
          options={[
            { value: ALL_BRANCHES, label: t("AllBranch") },
            ...(branches ?? []).map(({ branchId, name }) => ({ value: branchId, label: name })),
          ]}
          selectedItems={value ?? []}
          disabled={isDisabled}
          onChange={(chosen) => onChange(chosen.map((option) => option.value))}
          onBlur={onBlur}
        />
        {lastFields}
      </Stack>
    </CollapsibleCard>
  );
}
