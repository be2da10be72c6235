import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildTeamDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { NoEditWarningBanner } from "../../../design-system/toasts/NoEditWarningBanner.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { createOperationToast } from "../../widgets/createOperationToast.ts";
import { BranchAccessCard } from "./BranchAccessCard.tsx";
import { EditTeamMemberModal } from "./EditTeamMemberModal.tsx";
import { GrantAccountDialog } from "./GrantAccountDialog.tsx";
import { InvitationDetailsCard } from "./InvitationDetailsCard.tsx";
import { MemberInfoPanel } from "./MemberInfoPanel.tsx";
import styles from "./memberPage.module.css";
import { OrganisationAccessCard } from "./OrganisationAccessCard.tsx";
import { ProfilePictureCard } from "./ProfilePictureCard.tsx";
import { useTeamMemberDetailsContext, useTeamMemberDetailsStore } from "./TeamMemberDetailsContext.ts";

/** Members are seldom deleted. */
const DeleteTeamMembersModal = loadDialog(
  async () => (await import("../../widgets/DeleteTeamMembersModal.tsx")).DeleteTeamMembersModal,
);

export function TeamMemberDetailsPage() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { user, canEdit, dropdownItems } = useTeamMemberDetailsContext();
  const name = getMemberName(user);
  const breadcrumbs = [
    { label: t("Team"), href: ROUTES.TEAM },
    { label: user.reference || name, href: buildTeamDetailsLink({ id: user.userId }) },
  ];
  const menu = <MoreMenu items={dropdownItems} />;
  return (
    <PageLayout
      href={ROUTES.TEAM_DETAILS}
      headerSlot={
        <PageHeader
          variant="form"
          title={name}
          breadcrumbs={{ items: breadcrumbs }}
          actionsSlot={isSmallScreen && menu}
        />
      }
    >
      <ScrollableContainerWithGap>
        <NoEditWarningBanner canEdit={canEdit} />
        <Card>
          <div className={styles.head}>
            <ProfilePictureCard />
            <MemberInfoPanel />
            {!isSmallScreen && <div>{menu}</div>}
          </div>
        </Card>
        <InvitationDetailsCard />
        <OrganisationAccessCard />
        <BranchAccessCard />
        <Dialogs />
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/** Two of them may have been left open on another member's page, so they show only where they can be used. */
function Dialogs() {
  const navigate = useNavigate();
  const { user, canEdit } = useTeamMemberDetailsContext();
  const dialogs = useTeamMemberDetailsStore((state) => state);
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (
    <>
      {dialogs.isConfirmDeletionModalShown && (
        <DeleteTeamMembersModal
          isOpen
          setOpen={dialogs.onTeamMemberDeleteCancelled}
          selectedMembers={[user]}
          onDeleteSuccess={() => {
            addToast({ ...createOperationToast("Delete"), dismissOnRouteChange: false });
            void navigate(ROUTES.TEAM, { replace: true });
          }}
          onRevokeAccessSuccess={() => addToast(createOperationToast("RemoveAccess"))}
          onError={(failure, operation) => addToast(createOperationToast(operation, failure))}
        />
      )}
      {canEdit && dialogs.activeModal === "teamMember" && <EditTeamMemberModal />}
      {canEdit && dialogs.isGrantAccountConfirmationModalShown && !user.accAccess && <GrantAccountDialog />}
    </>
  );
}
