// What a member may do with payments: by the right on all of the branch, or on those that list the member.
import { LIST_OPERATOR, type ListFilter } from "../../../contracts/lists.ts";
import { PAYMENT_STATUS } from "../../../contracts/payments.ts";
import { PERMISSION_LEVEL, type Permissions } from "../../../contracts/permissions.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";

interface PaymentRights {
  canView: boolean;
  /** Also to void it. */
  canEdit: boolean;
  canDelete: boolean;
}

export interface PaymentViewer {
  userId: string | undefined;
  permissions: Permissions | null;
  /** Those in which the member does not work. */
  closedBranches: readonly Pick<Branch, "branchId">[];
}

const { NO_ACCESS, VIEW, EDIT, DELETE } = PERMISSION_LEVEL;

export function findPaymentRights(
  { userId, permissions, closedBranches }: PaymentViewer,
  payment: Payment | null | undefined,
): PaymentRights {
  const isMember = userId !== undefined && payment?.memberIds?.includes(userId);
  const own = (isMember && permissions?.payment_self) || NO_ACCESS;
  const isClosed = closedBranches.some(({ branchId }) => branchId === payment?.branchId);
  const level = Math.max((!isClosed && permissions?.payment) || NO_ACCESS, own);
  return { canView: level >= VIEW, canEdit: level >= EDIT, canDelete: level >= DELETE };
}

/** Whatever their status. */
export const mayVoidAll = (viewer: PaymentViewer, payments: readonly Payment[]): boolean =>
  payments.length > 0 && payments.every((payment) => findPaymentRights(viewer, payment).canEdit);

export const mayDeleteAll = (viewer: PaymentViewer, payments: readonly Payment[]): boolean =>
  payments.length > 0 &&
  payments.every(
    (payment) => payment.status === PAYMENT_STATUS.CANCELLED && findPaymentRights(viewer, payment).canDelete,
  );

/** What the member's lists hold: all payments of the branch, their own alone (`ownUserId`), or none. */
export function findListRights({ userId, permissions }: PaymentViewer) {
  const seesAll = (permissions?.payment ?? NO_ACCESS) >= VIEW;
  const seesOwn = (permissions?.payment_self ?? NO_ACCESS) >= VIEW;
  return { seesAll, canView: seesAll || seesOwn, ownUserId: seesAll ? undefined : userId };
}

/** What a list asks for so that it holds the payments of one member alone. */
export const onlyOfMember = (userId: string | undefined): ListFilter[] =>
  userId ? [{ key: "memberIds", operator: LIST_OPERATOR.CONTAINS, value: userId }] : [];
