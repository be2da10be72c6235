import { useState } from "react";
import type { PaymentItem, PaymentMember } from "../../../contracts/records/Payment.ts";
import { useMembers } from "../../team/records/useMembers.ts";
import { constructFinalMemberIds } from "../records/commission/constructFinalMemberIds.ts";
import type { ListedMember } from "./CommissionMemberAssignment.tsx";

/**
 * Those who serve in the branch, and whoever earns by the item already, so that they can be taken off. `known` has the
 * names of members who have been deleted.
 */
export function useCommissionMembers(
  item: PaymentItem,
  known: readonly PaymentMember[] = [],
): ListedMember[] {
  const { availableStaffs, getMemberById } = useMembers();
  // Once taken off, they can still be taken back.
  const [earning] = useState(() => constructFinalMemberIds([item]));
  const others = earning
    .filter((id) => availableStaffs.every(({ userId }) => userId !== id))
    .flatMap((id): ListedMember[] => {
      const former = known.find(({ userId }) => userId === id);
      const member =
        getMemberById(id) ?? (former && { ...former, userFirstName: former.userFirstName ?? former.name });
      return member ? [member] : [];
    });
  return [...availableStaffs, ...others];
}
