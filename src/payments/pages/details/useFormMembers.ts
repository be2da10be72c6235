/*
 * Treats the two member fields of the payment form as one value. A new choice of ids goes in, and
 * both the ids and the name list built from them are written.
 */
import { buildMemberNameList } from "../../../checkout/records/commission/constructFinalMemberIds.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { usePaymentField } from "./usePaymentEditForm.ts";

/** The members of the edited payment, whose ids and names change together. */
export function useFormMembers() {
  const { getMemberById } = useMembers();
  const { value: memberIds = [], onChange: setIds } = usePaymentField("memberIds");
  const { value: members = [], onChange: setMembers } = usePaymentField("members");
  return {
    memberIds,
    members,
    chooseMembers(ids: string[]) {
      setIds(ids);
      // The members held so far go in beside the team's lookup, so the list is built from both.
      setMembers(buildMemberNameList(ids, getMemberById, members));
    },
  };
}
