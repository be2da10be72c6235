/*
 * Draws a button with the picture and name of the current branch, which opens the branch modal
 * through the app store.
 */
import { useAppStore } from "../../../core/session/AppContext.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import styles from "./account.module.css";

/** Shows where the person works, and leads to the other branches. */
export function BranchSwitcherButton() {
  const hasBusiness = useAppStore((state) => state.evaluatedBusinessState?.withMerchant);
  const branch = useAppStore((state) => state.currBranch);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  // A business state that is not evaluated yet gives undefined and hides the button just as false
  // does. Past this line branch is known to exist.
  if (!hasBusiness || !branch) return null;
  // A missing or empty imageUrl falls back to the branch icon.
  return (
    <SolidButton
      $color="subtle"
      className={styles.branch}
      onPress={() => setOpenedModal("BRANCH_MODAL", true)}
    >
      {branch.imageUrl ? (
        <UserAvatar user={{ profileImageUrl: branch.imageUrl }} />
      ) : (
        <Icon iconName="branch" />
      )}
      <InlineText $preset="pLarge" $clampTextRow={1}>
        {branch.name}
      </InlineText>
    </SolidButton>
  );
}
