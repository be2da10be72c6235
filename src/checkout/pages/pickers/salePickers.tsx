// The three things that hold for a whole sale, each as a description of the one picker.
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { isActive } from "../../../catalogue/records/rules.ts";
import { useCommissionPatterns } from "../../../catalogue/records/useCommissionPatterns.ts";
import { useRewardPrograms } from "../../../catalogue/records/useRewardPrograms.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { SalePicker } from "./SalePicker.tsx";

/**
 * Offers the available staff as tiles with avatars. Several members can serve one sale, so the
 * dialog stays open after each press and is left by clearing or by closing it.
 */
export function ServiceMemberPicker() {
  const list = useMembers();
  const { onServiceMemberSelected } = useCheckoutActions();
  // May be undefined, in which case no tile is marked as active.
  const serving = useCheckoutStore((state) => state.currentCart.servingMembers);
  return (
    <SalePicker
      staysOpen
      list={list}
      texts={{
        i18nHeader: "SelectServiceMember",
        i18nLead: "SelectServiceMemberForThisCheckout",
        i18nClear: "RemoveAllMembers",
        i18nClearLead: "RemoveAllMembersDesc",
      }}
      options={list.availableStaffs.map((member) => ({
        id: member.userId,
        name: getMemberName(member),
        avatar: (
          <span aria-hidden>
            <UserAvatar user={member} size="medium" />
          </span>
        ),
        isActive: serving?.some(({ userId }) => userId === member.userId) ?? false,
        // The same call is made whether or not the member is already serving, so the store action
        // has to tell the two cases apart from the cart. Null stands for removing everyone.
        choose: () => onServiceMemberSelected(member),
      }))}
      onClear={() => onServiceMemberSelected(null)}
    />
  );
}

/**
 * Offers the active commission patterns, one of which can apply to the sale. A press replaces the
 * choice and closes the dialog.
 */
export function CommissionPatternPicker() {
  const list = useCommissionPatterns();
  const { onCommissionPatternSelected } = useCheckoutActions();
  // A chosen pattern that has since become inactive is filtered out below, so no tile is marked,
  // yet the clear tile can still remove it. In the options, isActive means chosen, while the
  // imported isActive used as the filter judges the catalogue record.
  const chosenId = useCheckoutStore((state) => state.currentCart.commissionPattern?.patternId);
  return (
    <SalePicker
      list={list}
      texts={{
        i18nHeader: "SelectCommissionPattern",
        i18nLead: "SelectCommissionPatternForThisCheckout",
        i18nClear: "RemoveCommission",
        i18nClearLead: "RemoveCommissionDesc",
      }}
      options={list.commissionPatterns.filter(isActive).map((pattern) => ({
        id: pattern.patternId,
        name: pattern.name,
        description: pattern.description,
        isActive: pattern.patternId === chosenId,
        // The whole pattern is handed over, not just its id, so the store action needs no lookup
        // of its own.
        choose: () => onCommissionPatternSelected(pattern),
      }))}
      onClear={() => onCommissionPatternSelected(null)}
    />
  );
}

/**
 * Works like the commission picker, but for the reward program kept on the cart: active programs
 * are offered, a press selects one and closes, and the clear tile sends null.
 */
export function RewardProgramPicker() {
  const list = useRewardPrograms();
  const { onRewardProgramSelected } = useCheckoutActions();
  // Undefined while the cart has no program, so no tile is marked.
  const chosenId = useCheckoutStore((state) => state.currentCart.rewardProgram?.programId);
  return (
    <SalePicker
      list={list}
      texts={{
        i18nHeader: "SelectRewardProgram",
        i18nLead: "SelectRewardProgramForThisCheckout",
        i18nClear: "RemoveRewardProgram",
        i18nClearLead: "RemoveRewardProgramDesc",
      }}
      options={list.rewardPrograms.filter(isActive).map((program) => ({
        id: program.programId,
        name: program.name,
        description: program.description,
        isActive: program.programId === chosenId,
        choose: () => onRewardProgramSelected(program),
      }))}
      onClear={() => onRewardProgramSelected(null)}
    />
  );
}
