/*
 * Searches the members who can be booked in a branch and hands over the one that is pressed. The
 * list is filtered on each render by the text as it stands, without a delay. The empty note waits
 * until loading has finished, so it doesn't show up too early.
 */
import { useState } from "react";
import { useFilter } from "react-aria/useFilter";
import { useTranslation } from "react-i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { ProfileRow } from "../../../design-system/avatars/ProfileRow.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { LoadFailure } from "../../../design-system/loader/LoadFailure.tsx";
import { PickList } from "../../../design-system/search/PickList.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./pickers.module.css";

export interface StaffSearchListProps {
  onStaffSelected: (member: Member) => void;
  /** Offers nobody but the current user, whatever is typed. */
  filterSelfOnly?: boolean;
  /**
   * Has to be given along with filterSelfOnly, which compares each member's id with it.
   */
  currentUserId?: string | undefined;
  excludeStaffIds?: readonly string[];
  /** The current one without it. */
  branchId?: string | undefined;
}

/** The members who can be booked in a branch. */
export function StaffSearchList(props: StaffSearchListProps) {
  const { onStaffSelected, filterSelfOnly = false, currentUserId, excludeStaffIds = [], branchId } = props;
  const { t } = useTranslation();
  const { availableStaffs, optionStatus, refreshData } = useMembers(branchId);
  // With "base" neither case nor accents count: "jose" finds "José".
  const { contains } = useFilter({ sensitivity: "base" });
  const [text, setText] = useState("");
  // The order matters. Excluded members go first, so even the current user is not offered if
  // excluded; filterSelfOnly then decides before the text is looked at.
  const found = availableStaffs.filter((member) => {
    const { userId, userEmail, userPhoneNo, reference } = member;
    if (excludeStaffIds.includes(userId)) return false;
    if (filterSelfOnly) return userId === currentUserId;
    // In the joined text missing parts are left blank, so the word "undefined" can't be matched.
    return contains([getMemberName(member), userEmail, userPhoneNo, reference].join(" "), text.trim());
  });
  return (
    <PickList label={t("SearchStaff")} placeholder={t("SearchStaffs")} text={text} onTextChange={setText}>
      {optionStatus === "error" && (
        <LoadFailure retry={() => void refreshData()}>{t("PartNotLoaded")}</LoadFailure>
      )}
      {optionStatus === "finished" && found.length === 0 && (
        <EmptyState>{t("NoFieldd", { field: t("Staff") })}</EmptyState>
      )}
      {found.map((member) => (
        <button
          key={member.userId}
          type="button"
          className={styles.row}
          onClick={() => onStaffSelected(member)}
        >
          <ProfileRow user={member} size="small" />
        </button>
      ))}
    </PickList>
  );
}
