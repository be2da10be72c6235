/*
 * Offers the accessible branches as radio cards and passes the chosen one to the app store. The
 * radio group deals in branch ids, while the store takes a whole Branch, so a choice is looked up
 * again in the offered list. The checked card follows the store's current branch, not a state of
 * its own.
 */
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useAccessibleBranches } from "../../../core/session/useAccessibleBranches.ts";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatAddressLine } from "../../share/formatAddressLine.ts";

/** The branches that the person works in. A choice moves the whole dashboard there. */
export function BranchSelectList() {
  const { t } = useTranslation();
  const current = useAppStore((state) => state.currBranch);
  const moveTo = useAppStore((state) => state.onUpdateCurrBranch);
  const offered = useAccessibleBranches();
  return (
    <RadioGroup
      variant="card"
      aria-label={t("SelectBranch")}
      items={offered.map((branch) => ({
        value: branch.branchId,
        label: branch.name,
        render: <BranchCard branch={branch} />,
      }))}
      value={current?.branchId ?? null}
      onChange={(branchId) => {
        // An id that matches no offered branch is ignored, and the current branch stays.
        const branch = offered.find((candidate) => candidate.branchId === branchId);
        if (branch) moveTo(branch);
      }}
    />
  );
}

/**
 * A branch may have no contacts; formatAddressLine then receives undefined.
 */
function BranchCard({ branch }: { branch: Branch }) {
  return (
    <Stack $size="S_25">
      <Text $preset="pLarge">{branch.name}</Text>
      <Text $preset="subtitle">{formatAddressLine(branch.contacts?.address)}</Text>
    </Stack>
  );
}
