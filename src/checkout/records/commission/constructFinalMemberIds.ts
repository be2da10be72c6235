import { WORK_TYPES } from "../../../../contracts/records/ItemCommission.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { PaymentItem, PaymentMember } from "../../../../contracts/records/Payment.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { listChosenMembers } from "./applyItemCommission.ts";

export type MemberLookup = (userId: string) => Member | null | undefined;

/** Everyone with a share in a line's commission, then those who served; each of them once. */
export function constructFinalMemberIds(
  source: PaymentItem[] | { items?: PaymentItem[] } | null | undefined,
  servingMembers?: readonly { userId?: string }[] | null,
): string[] {
  const items = Array.isArray(source) ? source : (source?.items ?? []);
  const earning = items.flatMap(({ commission }) =>
    WORK_TYPES.flatMap((workType) => listChosenMembers(commission?.[workType])),
  );
  const serving = (servingMembers ?? []).map(({ userId = "" }) => userId);
  return [...new Set([...earning, ...serving])].filter((id) => id !== "");
}

/** Who has left the team keeps the name by which the sale knows them. */
export const buildMemberNameList = (
  memberIds: readonly string[],
  getMemberById: MemberLookup,
  known: readonly PaymentMember[] = [],
): PaymentMember[] =>
  memberIds.map((userId) => {
    const former = known.find((member) => member.userId === userId);
    const member = getMemberById(userId);
    return { name: (!member && former?.name) || getMemberName(member ?? former), userId };
  });
