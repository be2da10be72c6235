import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { isOrgAdmin } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { exportTableToCsv } from "../../../design-system/collection/logic/exportTableToCsv.ts";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { useCollectionState } from "../../../design-system/collection/store/TableStoreContext.ts";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { useCanDeleteTeamMembers } from "../../records/memberAccess.ts";
import { useMembers } from "../../records/useMembers.ts";
import { buildTeamColumns } from "./buildTeamColumns.tsx";
import { narrowTeam } from "./narrowTeam.ts";

const ALL = "ALL";

/** The members of the chosen branch, and what can be done with them. */
export function useTeamList() {
  const { t } = useTranslation();
  const { members, optionStatus, isFetching, error, refetch } = useMembers();
  const branchTabs = useBranchTabs();
  const { selectedTab } = branchTabs;
  const text = useCollectionState((state) => state.ec_filterText);
  const query = useCollectionState((state) => state.ec_filterQuery);
  const ofBranch = useMemo(
    () => listMembersIn(members, selectedTab ? [selectedTab] : []),
    [members, selectedTab],
  );
  const data = useMemo(() => narrowTeam(ofBranch, text, query), [ofBranch, text, query]);
  const columns = useMemo(() => buildTeamColumns(t), [t]);
  const page = useCollectionPage({
    list: {
      data,
      allCount: ofBranch.length,
      isLoading: optionStatus === "loading",
      isFetching,
      error,
      refetch,
    },
    columns,
    getItemKey: ({ userId }) => userId,
    fieldLabelKey: "TeamMember",
    searchLabel: t("SearchUsers..."),
  });

  /** Whatever the tab, but nobody whom none of them shows. */
  const listAll = () =>
    listMembersIn(
      members,
      branchTabs.tabs.map(({ id }) => id),
    );
  const download = (items: readonly Member[]) =>
    exportTableToCsv({ items, columnDefinitions: columns, tableId: TEAM_TABLE_ID }).catch((failure) =>
      page.onNotificationsAdd(createFailureToast(failure, { title: t("ExportFailed") })),
    );
  const exportItems = page.exportItems.map((item) => ({
    ...item,
    disabled: page.isNoItemSelected,
    onClick: () => void download(item.id === "downloadAll" ? listAll() : page.selectedItems),
  }));
  const mayDelete = useCanDeleteTeamMembers(page.selectedItems.map(({ userId }) => userId));
  return { page, branchTabs, exportItems, canDeleteSelection: mayDelete && !page.isNoItemSelected };
}

const listMembersIn = (members: readonly Member[] | undefined, tabs: readonly string[]) =>
  (members ?? []).filter(
    ({ branches }) => tabs.includes(ALL) || branches?.some(({ branchId }) => tabs.includes(branchId)),
  );

export const TEAM_TABLE_ID = "tessaro-teams";

/** Administrators of the organisation see every branch and all at once; others their own branches. */
function useBranchTabs() {
  const { t } = useTranslation();
  const { branches, currUser } = useAppContext();
  const seesAll = useAppStore(isOrgAdmin);
  const [chosen, setSelectedTab] = useState(ALL);
  const ofBranches = (branches ?? [])
    .filter(({ branchId }) => seesAll || currUser?.branches?.some((own) => own.branchId === branchId))
    .map(({ branchId, name }) => ({ id: branchId, label: name }));
  const tabs = seesAll ? [{ id: ALL, label: t("All") }, ...ofBranches] : ofBranches;
  return { tabs, selectedTab: (tabs.find(({ id }) => id === chosen) ?? tabs[0])?.id, setSelectedTab };
}
