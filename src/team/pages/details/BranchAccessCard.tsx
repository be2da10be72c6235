import { useTranslation } from "react-i18next";
import { MEMBER_ACCESS_LEVEL } from "../../../../contracts/members.ts";
import { BranchAccessTable } from "../../widgets/BranchAccessTable.tsx";
import { FormCard } from "./FormCard.tsx";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";
import { useMemberForm } from "./useMemberForm.ts";

const ADDED_ROW = {
  branchId: "",
  branchName: "",
  accessLevel: MEMBER_ACCESS_LEVEL.member,
  serviceTeam: false,
};

export function BranchAccessCard() {
  const { t } = useTranslation();
  const { canEdit } = useTeamMemberDetailsContext();
  const form = useMemberForm({
    pick: ({ branches = [] }) => ({ branches }),
    joins: {
      branches: {
        // A row that was just added has no branch yet.
        idOf: ({ branchId, id }) => branchId || id,
        // It follows the branch when it is saved.
        fields: { branchName: (_, stored) => stored },
      },
    },
    savedTitle: t("BranchAccessUpdatedSuccessfully"),
  });
  return (
    <FormCard header={t("BranchAccess")} form={form}>
      <BranchAccessTable isReadOnly={!canEdit} addedRow={ADDED_ROW} />
    </FormCard>
  );
}
