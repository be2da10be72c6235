/*
 * Draws the current branch's name as a small button that opens the list of branches in a popover.
 * The popover holds BranchSelectList, which reads and changes the same store, so a choice there
 * comes back here as a new name.
 */
import { useAppStore } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { BranchSelectList } from "./BranchSelectList.tsx";
import styles from "./controls.module.css";

/** Says where the person works, and leads to the other branches. */
export function BranchSwitcher() {
  const hasBusiness = useAppStore((state) => state.evaluatedBusinessState?.withMerchant);
  const branch = useAppStore((state) => state.currBranch);
  // Without a known business or a current branch there is nothing to name, so neither button nor
  // popover is drawn.
  if (!hasBusiness || !branch) return null;
  return (
    <PopoverTrigger
      placement="bottom start"
      trigger={
        <SolidButton $size="small" $color="subtle" className={styles.branch}>
          <InlineText $clampTextRow={1}>{branch.name}</InlineText>
        </SolidButton>
      }
    >
      <PopoverCard className={styles.choices}>
        <BranchSelectList />
      </PopoverCard>
    </PopoverTrigger>
  );
}
