/*
 * Offers a menu that adds a member to the day view, with a last entry that clears the choice. A
 * press only calls an action; DayView reads the new choice from the store and hands it back as
 * picked.
 */
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../../rules/getMemberName.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { MenuButton } from "../../../../design-system/popovers/MenuButton.tsx";
import { useMembers } from "../../../../team/records/useMembers.ts";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";
import styles from "./grid.module.css";

export interface AddDayViewMemberSelectProps {
  picked: readonly string[];
}

export function AddDayViewMemberSelect({ picked }: AddDayViewMemberSelectProps) {
  const { t } = useTranslation();
  const { members, availableStaffs, error } = useMembers();
  const { onDayViewMemberSelected, onDayViewMemberCleared } = useCalendarActions();
  // Those already picked are left out, so nobody can be added twice.
  const offered = availableStaffs
    .filter(({ userId }) => !picked.includes(userId))
    .map((member) => ({
      id: member.userId,
      label: getMemberName(member),
      onClick: () => onDayViewMemberSelected(member.userId),
    }));
  // Needed only while there are no members: an error means the read failed, otherwise it is still
  // running. Once members are there, they stay on offer even if an error is set. The entry that
  // clears stands outside this choice and is there in both cases.
  const whyNone = error ? t("ListNotLoaded", { field: t("members") }) : t("LoadingMembers");
  return (
    <MenuButton
      $size="small"
      minWidth={200}
      placement="bottom end"
      trigger={
        <Button $size="small" iconName="plus" buttonName={t("AddMember")} className={styles.addMember} />
      }
      items={[
        ...(members ? offered : [{ id: "NONE", label: whyNone, disabled: true }]),
        { id: "DELETE_ALL", i18nLabel: "Clear", color: "danger", onClick: onDayViewMemberCleared },
      ]}
    />
  );
}
