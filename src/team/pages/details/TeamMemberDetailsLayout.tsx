import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useParams } from "react-router";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { RESOURCE_TYPE } from "../../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl, useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { LoadingBlocks } from "../../../design-system/loader/LoadingBlocks.tsx";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { RecordNotFound } from "../../../shell/record/RecordNotFound.tsx";
import { useCanDeleteTeamMembers } from "../../records/memberAccess.ts";
import { useMembers } from "../../records/useMembers.ts";
import { createOperationToast } from "../../widgets/createOperationToast.ts";
import { ForTeamViewers } from "../ForTeamViewers.tsx";
import { createTeamMemberDetailsStore } from "./createTeamMemberDetailsStore.ts";
import type { AccountOperation, TeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

export const TeamMemberDetailsLayout = () => (
  <ForTeamViewers>
    <AddressedMember />
  </ForTeamViewers>
);

/** Finds the member of the address, and begins anew for each. */
function AddressedMember() {
  const { id } = useParams();
  const { t } = useTranslation();
  const { members, getMemberById, error, isFetching, refetch } = useMembers();
  const user = getMemberById(id);
  if (user) return <MemberOutlet key={user.userId} user={user} />;
  const breadcrumbs = { items: [{ label: t("Team"), href: ROUTES.TEAM }] };
  return (
    <PageLayout
      href={ROUTES.TEAM_DETAILS}
      headerSlot={<PageHeader variant="form" title={t("TeamMember")} breadcrumbs={breadcrumbs} />}
    >
      {members && !error && !isFetching ? (
        <RecordNotFound name={t("TeamMember")} listHref={ROUTES.TEAM} />
      ) : (
        <ScrollableContainer>
          {error ? <ReadingFailure failure={error} onRetry={refetch} /> : <LoadingBlocks />}
        </ScrollableContainer>
      )}
    </PageLayout>
  );
}

const OPERATION_NAMES = { revoke_account: "RevokeAccount", resent_invite: "ResendInvitation" } as const;

function MemberOutlet({ user }: { user: Member }) {
  const { t } = useTranslation();
  const [store] = useState(createTeamMemberDetailsStore);
  const { updateSingleUser } = useMembers();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: ROUTES.TEAM_DETAILS });
  const customersLevel = useAccessControl({ resourceType: RESOURCE_TYPE.CUSTOMER }).permissionLevel;
  const isDeletable = useCanDeleteTeamMembers([user.userId]);
  const [runningOperation, setRunning] = useState<AccountOperation>();
  const dialogs = store.getState();

  function handleAccountOperation(operation: AccountOperation): void {
    if (runningOperation) return;
    if (operation === "grant_account") {
      dialogs.onGrantAccountConfirmationInitiated();
      return;
    }
    setRunning(operation);
    void updateSingleUser({ ...user, accAccess: false }, operation)
      .then(
        () => addToast(createOperationToast(OPERATION_NAMES[operation])),
        (failure) => addToast(createOperationToast(OPERATION_NAMES[operation], failure)),
      )
      .finally(() => setRunning(undefined));
  }

  const offer = (id: AccountOperation, isPossible: boolean) => ({
    id,
    disabled: !canEdit || !isPossible,
    loading: runningOperation === id,
    onClick: () => handleAccountOperation(id),
  });
  const mayResend = user.state === "invited" && customersLevel !== PERMISSION_LEVEL.NO_ACCESS;
  const dropdownItems: MenuItem[] = [
    { ...offer("grant_account", !user.accAccess), i18nLabel: "GrantAccount", iconName: "userAdd" },
    {
      ...offer("revoke_account", user.accAccess === true),
      i18nLabel: "RevokeAccount",
      iconName: "userMinus",
    },
    {
      id: "edit",
      label: t("EditFieldd", { field: t("teamMember") }),
      iconName: "edit",
      disabled: !canEdit,
      onClick: () => dialogs.onActiveModalUpdated("teamMember"),
    },
    { ...offer("resent_invite", mayResend), i18nLabel: "ResendInvitation", iconName: "email" },
    {
      id: "delete",
      i18nLabel: "DeleteTeamMember",
      iconName: "delete",
      color: "danger",
      disabled: !canDelete || !isDeletable,
      onClick: dialogs.onTeamMemberDeleteInitiated,
    },
  ];
  const context: TeamMemberDetailsContext = {
    store,
    user,
    canEdit,
    handleAccountOperation,
    runningOperation,
    dropdownItems,
  };
  return <Outlet context={context} />;
}
