import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { createOperationToast } from "../../widgets/createOperationToast.ts";
import { DeleteTeamMembersModal } from "../../widgets/DeleteTeamMembersModal.tsx";
import { ForTeamViewers } from "../ForTeamViewers.tsx";
import { listStateOptions } from "./buildTeamColumns.tsx";
import { TEAM_FILTER_PROPERTIES } from "./narrowTeam.ts";
import { TEAM_TABLE_ID, useTeamList } from "./useTeamList.ts";

export const TeamPage = () => (
  <ForTeamViewers>
    <CollectionStoreProvider
      createStore={() => createCollectionStore({ t_tableId: TEAM_TABLE_ID }, { version: 1 })}
    >
      <Team />
    </CollectionStoreProvider>
  </ForTeamViewers>
);

function Team() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.TEAM_INVITE });
  const { page, branchTabs, exportItems, canDeleteSelection } = useTeamList();
  const [isDeleting, setDeleting] = useState(false);
  const tell = page.onNotificationsAdd;
  const invitation = {
    label: t("InviteNewMember"),
    shortLabel: t("Invite"),
    onPress: () => void navigate(ROUTES.TEAM_INVITE),
  };
  const deleteItem: MenuItem = {
    id: "deleteMembers",
    i18nLabel: "Delete",
    iconName: "delete",
    color: "danger",
    disabled: !canDeleteSelection,
    onClick: () => setDeleting(true),
  };
  return (
    <PageLayout
      href={ROUTES.TEAM}
      toasts={page.toasts}
      headerSlot={<PageHeader iconName="team" title={t("Team")} {...page.headerProps} />}
    >
      <CollectionPage
        page={page}
        iconName="team"
        names={{ one: t("teamMember"), many: t("teammembers") }}
        tabs={<BranchTabs {...branchTabs} />}
        hasSettings={false}
        filteringProperties={TEAM_FILTER_PROPERTIES}
        filteringOptions={listStateOptions(t)}
        create={canEdit ? invitation : undefined}
        menuItems={[...exportItems, deleteItem]}
      />
      <DeleteTeamMembersModal
        isOpen={isDeleting}
        setOpen={setDeleting}
        selectedMembers={page.selectedItems}
        onDeleteSuccess={() => tell(createOperationToast("Delete"))}
        onRevokeAccessSuccess={() => tell(createOperationToast("RemoveAccess"))}
        onError={(failure, operation) => tell(createOperationToast(operation, failure))}
      />
    </PageLayout>
  );
}

function BranchTabs({ tabs, selectedTab, setSelectedTab }: ReturnType<typeof useTeamList>["branchTabs"]) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return isSmallScreen ? (
    <Select
      variant="small"
      aria-label={t("Branch")}
      style={{ width: 120, marginTop: 0 }}
      items={tabs.map(({ id, label }) => ({ value: id, label }))}
      selectedKey={selectedTab}
      onSelectionChange={setSelectedTab}
    />
  ) : (
    <Tabs
      variant="underline"
      aria-label={t("Branch")}
      items={tabs}
      selectedItem={selectedTab}
      onItemSelected={setSelectedTab}
    />
  );
}
