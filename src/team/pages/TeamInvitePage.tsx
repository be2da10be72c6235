import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import * as z from "zod/mini";
import { MEMBER_ACCESS_LEVEL } from "../../../contracts/members.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildTeamDetailsLink } from "../../core/addresses/recordLinks.ts";
import { NEW_ID } from "../../core/cache/HeldList.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { isOrgAdmin } from "../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { Card } from "../../design-system/cards/Card.tsx";
import { type emailAddress, filled } from "../../design-system/forms/textRules.ts";
import { useField } from "../../design-system/forms/useField.ts";
import { useRecordForm } from "../../design-system/forms/useRecordForm.ts";
import { Select } from "../../design-system/selects/Select.tsx";
import { FormPage } from "../../shell/record/FormPage.tsx";
import { useSaveEnd } from "../../shell/record/useSaveEnd.ts";
import { MEMBER_ACCESS_LEVEL_OPTIONS } from "../records/memberAccess.ts";
import { withBranchNames } from "../records/memberEdits.ts";
import { useAccountEmail } from "../records/useAccountEmail.ts";
import { useMembers } from "../records/useMembers.ts";
import { BranchAccessTable } from "../widgets/BranchAccessTable.tsx";
import { MemberFormFields } from "../widgets/MemberFormFields.tsx";
import { memberDetailsSchema } from "../widgets/memberDetailsSchema.ts";
import { ForTeamViewers } from "./ForTeamViewers.tsx";

const INVITE_MEMBER_SCHEMA = z.extend(memberDetailsSchema, { businessId: filled });

/** Whoever gets no account can do without an e-mail. */
const buildSchema = (accountEmail: typeof emailAddress) =>
  INVITE_MEMBER_SCHEMA.check(({ value: { accAccess, userEmail }, issues }) => {
    const errors = accAccess ? accountEmail.safeParse(userEmail).error?.issues : [];
    for (const { message } of errors ?? []) {
      issues.push({ code: "custom", path: ["userEmail"], message, input: userEmail });
    }
  });

export const TeamInvitePage = () => (
  <ForTeamViewers>
    <Invitation />
  </ForTeamViewers>
);

function Invitation() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const breadcrumbs = [
    { label: t("Team"), href: ROUTES.TEAM },
    { label: t("Invite"), href: ROUTES.TEAM_INVITE },
  ];
  return (
    <FormPage
      href={ROUTES.TEAM_INVITE}
      needsEditRight
      leadsOn
      form={useInviteMemberForm()}
      heading={() => ({ title: t("InviteNewMember"), breadcrumbs })}
      saveAction={{ label: t(isSmallScreen ? "Invite" : "Send"), iconName: "send" }}
      fieldNames={{ userEmail: "Email", userPhoneNo: "PhoneNo" }}
    >
      <Card header={t("NewMemberDetails")}>
        <MemberFormFields />
      </Card>
      <Card header={t("OrganisationAccess")}>
        <AccessLevelField />
      </Card>
      <Card header={t("BranchAccess")}>
        <BranchAccessTable />
      </Card>
    </FormPage>
  );
}

function useInviteMemberForm() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { business, branches, appStore } = useAppContext();
  const { inviteUser } = useMembers();
  const [record] = useState(() =>
    describeNewMember(business?.businessId ?? "", appStore.getState().currBranch),
  );
  return useRecordForm<Member>({
    record,
    schema: buildSchema(useAccountEmail(NEW_ID)),
    save: ({ values }) => inviteUser(withBranchNames(values, branches)),
    ...useSaveEnd<Member>({
      formName: t("Member"),
      goOn: ({ userId }) => void navigate(buildTeamDetailsLink({ id: userId }), { replace: true }),
    }),
  });
}

function describeNewMember(businessId: string, branch: Branch | null): Member {
  const { member } = MEMBER_ACCESS_LEVEL;
  return {
    businessId,
    userId: NEW_ID,
    userFirstName: "",
    userLastName: "",
    userEmail: "",
    orgAccessLevel: member,
    accAccess: false,
    branches: branch
      ? [
          {
            id: createRandomId(),
            branchId: branch.branchId,
            branchName: branch.name,
            serviceTeam: true,
            accessLevel: member,
          },
        ]
      : [],
  };
}

/** Only an administrator can make another. */
function AccessLevelField() {
  const { t } = useTranslation();
  const mayMakeAdmins = useAppStore(isOrgAdmin);
  const { value, onChange } = useField<Member, "orgAccessLevel">("orgAccessLevel");
  return (
    <Select
      fullWidth
      isRequired
      label={t("OrgAccessLevel")}
      placeholder={t("SelectOne")}
      items={MEMBER_ACCESS_LEVEL_OPTIONS.filter(
        (level) => mayMakeAdmins || level.value !== MEMBER_ACCESS_LEVEL.admin,
      )}
      selectedKey={value}
      onSelectionChange={onChange}
    />
  );
}
