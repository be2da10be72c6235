/*
 * Chooses whom the landing page introduces, branch by branch. Once the members are read, each
 * branch gets a BranchStaff, which picks out its own members and draws a StaffCard for each. A
 * card switches its member on or off for that branch in the shared "memberIntro" data. Its edit
 * button opens the profile dialog through the builder's store, which carries the chosen member's
 * id.
 */
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../../../contracts/records/Branch.ts";
import type { Member } from "../../../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../../../rules/getMemberName.ts";
import { useAppContext } from "../../../../../core/session/AppContext.ts";
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../../../design-system/cards/Card.tsx";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { Icon } from "../../../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { ReadingFailure } from "../../../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../../../team/records/useMembers.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import styles from "./StaffIntroductionPanel.module.css";
import { introduce, isIntroduced } from "./staffEntries.ts";

/** Whom the landing page introduces in each branch. */
export function StaffIntroductionPanel() {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const { members, error, refetch } = useMembers();
  const { data, changeData } = useLandingPageWidget("memberIntro");

  // Without members there is either a failure to show or a read still running. Once members are
  // there, a later error does not replace the panel.
  if (!members) {
    return error ? (
      <ReadingFailure failure={error} onRetry={() => void refetch()} />
    ) : (
      <Text>{t("LoadingMembers")}</Text>
    );
  }
  // The main switch counts as on until it is set. A branch without an id is skipped, because the
  // id is both its key and what its staff are matched by.
  return (
    <Stack>
      <ToggleRow
        label={t("ShowTeamIntroduction")}
        isSelected={data.showTeamIntroButton ?? true}
        onChange={(showTeamIntroButton) => changeData((old) => ({ ...old, showTeamIntroButton }))}
      />
      {!branches?.length && <Text>{t("NoBranchesAvailable")}</Text>}
      {branches?.map(
        (branch) =>
          branch.branchId && <BranchStaff key={branch.branchId} branch={branch} members={members} />,
      )}
    </Stack>
  );
}

function BranchStaff({ branch, members }: { branch: Branch; members: readonly Member[] }) {
  const { t } = useTranslation();
  // A member of two branches is listed under both, with a switch in each. One without a list of
  // branches appears under none.
  const staff = members.filter((member) =>
    member.branches?.some(({ branchId }) => branchId === branch.branchId),
  );
  return (
    <Stack $size="S_100">
      <Text $preset="h5" role="heading" aria-level={3}>
        {branch.name || t("UnnamedBranch")}
      </Text>
      {staff.length === 0 && <Text $colorTheme="subtle">{t("NoMembersInBranch")}</Text>}
      {staff.map((member) => (
        <StaffCard key={member.userId} member={member} branchId={branch.branchId} />
      ))}
    </Stack>
  );
}

function StaffCard({ member, branchId }: { member: Member; branchId: string }) {
  const { t } = useTranslation();
  const { store } = useMiniprogramCustomisationContext();
  const { data, changeData } = useLandingPageWidget("memberIntro");
  // Only an explicit false disables the card; an unset value counts as on, in step with the main
  // switch. The member's own entry is left as it is, so it is there again when the section is
  // switched back on.
  const isDisabled = data.showTeamIntroButton === false;
  // Names the member in this one branch. The profile dialog, by contrast, asks about the member
  // with the id alone.
  const place = { id: member.userId, branchId };
  const name = getMemberName(member);

  // The id is set before the dialog is opened, as the dialog finds its member by that id and draws
  // nothing without one. A member without a user id therefore cannot be opened.
  function openProfile() {
    if (!member.userId) return;
    const { onSelectedMemberIdChanged, onActiveModalChanged } = store.getState();
    onSelectedMemberIdChanged(member.userId);
    onActiveModalChanged("staffProfile");
  }

  // The switch looks its member up in the rendered list, but a change is applied to the members in
  // the old data.
  return (
    <Card>
      <div className={styles.member}>
        <Icon iconName="profile" />
        <div className={styles.name}>
          <ToggleRow
            isAtEnd
            $preset="p"
            label={name}
            isDisabled={isDisabled}
            isSelected={isIntroduced(data.members ?? [], place)}
            onChange={(isVisible) =>
              changeData((old) => ({ ...old, members: introduce(old.members ?? [], place, isVisible) }))
            }
          />
        </div>
        <IconButton
          iconName="edit"
          isDisabled={isDisabled}
          aria-label={`${t("EditStaffProfile")}: ${name}`}
          onPress={openProfile}
        />
      </div>
    </Card>
  );
}
