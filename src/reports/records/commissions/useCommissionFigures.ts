/*
 * Reads the payments of a period in one branch, and from that single answer works out the
 * commission rows and totals by payment, by member and by item. The filters are applied here and
 * not by the service, through one `selection` that the three views share. The team is read beside
 * the payments, as the rows by member need current names. Each view is memoised on its own, so it
 * is rebuilt only when something that it uses has changed.
 */
import { useMemo } from "react";
import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { callListAllPayments } from "../../../payments/records/paymentCalls.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { toReading } from "../ReportReading.ts";
import type { ReportWindow } from "../reportPeriod.ts";
import { useBranchReading } from "../useBranchReading.ts";
import { useJoinedReading } from "../useJoinedReading.ts";
import { buildCommissionsByCatalogueItem } from "./buildCommissionsByCatalogueItem.ts";
import { buildCommissionsByMember } from "./buildCommissionsByMember.ts";
import { buildCommissionsByPayment } from "./buildCommissionsByPayment.ts";
import type { CommissionsByMemberRow } from "./CommissionRows.ts";
import { sumPaymentRows, sumRows } from "./commissionTotals.ts";

/**
 * `members` and `types` should keep their identity between renders, as the memos compare them by
 * reference.
 */
interface CommissionQuestion {
  period: ReportWindow;
  members: readonly string[];
  types: readonly CATALOGUE_TYPE[];
  timeZone: string;
  canView: boolean;
}

/** The commissions of a period in the current branch, worked out from its payments. */
export function useCommissionFigures(question: CommissionQuestion) {
  const { period, members, types, timeZone, canView } = question;
  const { fromDateTime, toDateTime } = period;
  // The key holds the period but not the filters, so another filter recalculates the rows without
  // a new request.
  const { data, ...payments } = useBranchReading({
    getQueryKey: ({ businessId, branchId }) =>
      QUERY_KEYS.analytics.commissionPayments(businessId, branchId, fromDateTime, toDateTime),
    read: (scope) => callListAllPayments({ ...scope, fromDateTime, toDateTime }),
    isWanted: canView,
    // There may be thousands: too many to compare with the last answer.
    structuralSharing: false,
  });
  // The error of the team is passed on only while there is no team: with members at hand, a failed
  // reload does not spoil the report.
  const { members: team, error, isFetching, refetch } = useMembers();
  // Without the team nobody knows whose commissions are meant.
  const names = toReading({ data: team, error: team ? null : error, isFetching, refetch });
  const reading = useJoinedReading(payments, names);

  const selection = useMemo(
    () => ({ payments: data, filteredMembers: members, filteredTypes: types }),
    [data, members, types],
  );
  // The totals must get the same members as the rows, or the share of sales would not fit the
  // commissions shown. The zone matters to this view alone.
  const byPayment = useMemo(() => {
    const rows = buildCommissionsByPayment({ ...selection, timeZone });
    return { rows, totals: sumPaymentRows(rows, selection.filteredMembers) };
  }, [selection, timeZone]);
  // Names are added after the amounts are built, so a change in the team rebuilds only this view.
  const byMember = useMemo(() => {
    const rows = [...buildCommissionsByMember(selection).values()].map((row) => addName(row, team));
    return { rows, totals: sumRows(rows) };
  }, [selection, team]);
  const byItem = useMemo(() => {
    const rows = [...buildCommissionsByCatalogueItem(selection).values()];
    return { rows, totals: sumRows(rows) };
  }, [selection]);

  return { reading, byPayment, byMember, byItem };
}

export type CommissionFigures = ReturnType<typeof useCommissionFigures>;

/** Whoever has left the team keeps the name that stands on the payments. */
function addName(row: CommissionsByMemberRow, team: readonly Member[] | undefined): CommissionsByMemberRow {
  // The team's name comes first, so somebody renamed since the payment appears under the current
  // name.
  const member = team?.find(({ userId }) => userId === row.memberId);
  return { ...row, name: member ? getMemberName(member) : row.name };
}
