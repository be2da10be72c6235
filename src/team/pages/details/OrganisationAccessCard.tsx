import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { MEMBER_ACCESS_LEVEL } from "../../../../contracts/members.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { PERMISSION_EDITOR_GROUPS } from "../../../core/permissions/PERMISSION_EDITOR_GROUPS.ts";
import {
  applyPermissionEditorChange,
  toPermissionEditorValues,
} from "../../../core/permissions/permissionEditorValues.ts";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { OptionGroups } from "../../../design-system/options/OptionGroups.tsx";
import { useCanChangeOrgAccessLevel } from "../../records/memberAccess.ts";
import { FormCard } from "./FormCard.tsx";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";
import { useMemberForm } from "./useMemberForm.ts";

type Access = Pick<Member, "orgAccessLevel" | "permissions">;

const { admin, member } = MEMBER_ACCESS_LEVEL;

export function OrganisationAccessCard() {
  const { t } = useTranslation();
  const form = useMemberForm<Access>({
    pick: ({ orgAccessLevel = member, permissions = {} }) => ({ orgAccessLevel, permissions }),
    savedTitle: t("OrgAccessUpdatedSuccessfully"),
  });
  return (
    <FormCard header={t("OrganisationAccess")} form={form}>
      <AdminSwitch />
      <MemberPermissionsEditor />
    </FormCard>
  );
}

function AdminSwitch() {
  const { t } = useTranslation();
  const { user } = useTeamMemberDetailsContext();
  const { value, onChange, isDisabled } = useField<Access, "orgAccessLevel">("orgAccessLevel");
  const mayTurn = useCanChangeOrgAccessLevel(user, value === admin ? member : admin);
  return (
    <ToggleRow
      label={t("OrganisationAdmin")}
      isSelected={value === admin}
      isDisabled={isDisabled || !mayTurn}
      onChange={(isAdmin) => onChange(isAdmin ? admin : member)}
    />
  );
}

/** An administrator shows with every right, while the stored ones stay as they are. */
function MemberPermissionsEditor() {
  const { onChange, isDisabled } = useField<Access, "permissions">("permissions");
  // The field alone does not hear of single rights that follow the record.
  const [orgAccessLevel, permissions] = useWatch<Access, ["orgAccessLevel", "permissions"]>({
    name: ["orgAccessLevel", "permissions"],
  });
  return (
    <OptionGroups
      groups={PERMISSION_EDITOR_GROUPS}
      values={toPermissionEditorValues(permissions, orgAccessLevel === admin)}
      isDisabled={isDisabled}
      onChange={(change) => onChange(applyPermissionEditorChange(permissions, change))}
    />
  );
}
