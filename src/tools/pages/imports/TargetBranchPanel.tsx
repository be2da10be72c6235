/*
 * Puts the choice of a branch in front of the import of appointments. It starts from the branch of
 * the session, reads the branches of the business, and hands the one that results to `ImportPanel`
 * as `branchId`. While the list is read, when it could not be read, and when it is empty,
 * something else is drawn and no import can begin.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { callGetBranches } from "../../../core/session/calls/branchCalls.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { ImportPanel, type ImportPanelProps } from "./ImportPanel.tsx";

/** Appointments belong to a branch, and a file does not say to which. */
export function TargetBranchPanel(props: ImportPanelProps) {
  const { businessId } = props;
  const { t } = useTranslation();
  const currentId = useAppStore((state) => state.currBranch?.branchId);
  // The initial value counts at the first render only. If the session has no branch yet, the line
  // below fills it in later, during rendering, and its check for `undefined` keeps that from
  // looping.
  const [chosenId, setChosenId] = useState(currentId);
  // Once there is one, another branch in the header changes nothing here.
  if (chosenId === undefined && currentId !== undefined) setChosenId(currentId);
  const { data, isPending, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey: QUERY_KEYS.branches.list(businessId),
    queryFn: () => callGetBranches({ businessId }),
  });
  // Once nothing is pending, missing data means that the reading failed. If only a later reading
  // fails, the branches already held are still used.
  if (isPending) return <Skeleton skeletonMinHeight={400} />;
  if (!data) return <ReadingFailure failure={error} onRetry={refetch} />;
  const options = data.map(({ branchId, name }) => ({ value: branchId, label: name || branchId }));
  const [first] = options;
  // The chosen branch may not be in the list, or none may be chosen. With branches b1 and b2 and a
  // choice of b9 this gives b1, and only an empty list leaves `undefined`.
  const branch = options.find(({ value }) => value === chosenId) ?? first;
  if (branch === undefined) {
    return (
      <EmptyState title={t("NoBranchFound")}>
        {t("PleaseCreateABranchBeforeImportingAppointments")}
      </EmptyState>
    );
  }
  // A single branch leaves nothing to choose, so the select is left out, but the banner still
  // names it. `ImportPanel` has no key here, so another branch reaches the same panel as a new
  // prop and what it holds stays.
  return (
    <>
      {options.length > 1 && (
        <Select
          label={t("TargetBranch")}
          name="targetBranch"
          items={options}
          selectedKey={branch.value}
          onSelectionChange={setChosenId}
        />
      )}
      <Toast
        toastId="targetBranch"
        variant="banner"
        color="information"
        hideClose
        title={t("AppointmentsWillBeImportedToBranch", { branch: branch.label })}
      >
        {t("AppointmentsImportBranchScopeDescription")}
      </Toast>
      <ImportPanel {...props} branchId={branch.value} />
    </>
  );
}
