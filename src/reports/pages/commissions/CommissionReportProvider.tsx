/*
 * Holds the state of the commission report and hands it down through one context. The store keeps
 * tab, filters and dates; from it come the period and the members to report on, from these the
 * figures, and from the earners among the figures the columns. Tables, spreadsheets and PDF all
 * draw on this one set of figures, so they cannot disagree.
 */
import { type ReactNode, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { seesBranchFigures, useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { useNamePaymentMethod } from "../../../payments/records/useNamePaymentMethod.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import type { CommissionsByMemberRow } from "../../records/commissions/CommissionRows.ts";
import {
  createCommissionReportStore,
  findCommissionPeriod,
} from "../../records/commissions/createCommissionReportStore.ts";
import { useCommissionFigures } from "../../records/commissions/useCommissionFigures.ts";
import { createDaysRange } from "../../records/reportPeriod.ts";
import { writePeriod } from "../../records/writePeriod.ts";
import { useRecordsPdf } from "../../widgets/pdf/useRecordsPdf.ts";
import { useCsvDownload } from "../../widgets/snapshots/useCsvDownload.ts";
import { useReportCurrency } from "../../widgets/snapshots/useReportCurrency.ts";
import {
  buildCommissionsByItemColumns,
  buildCommissionsByMemberColumns,
  buildCommissionsByPaymentColumns,
} from "./commissionColumns.tsx";
import { describeCommissionPdf } from "./describeCommissionPdf.ts";
import { CommissionReportContext } from "./useCommissionReport.ts";

export function CommissionReportProvider({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const currency = useReportCurrency();
  const { business } = useAppContext();
  const branchName = useAppStore((state) => state.currBranch?.name);

  // The initializer runs once per mounted provider. A store created in the render body would be a
  // new one at each render, and subscribers would lose it.
  const [commsStore] = useState(() => createCommissionReportStore({ timeZone }));
  const state = useStore(commsStore);
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.REPORTS_MEMBER_COMMISSION });
  // What follows uses filteredMembers and not state.filters.members, because the stored choice may
  // name colleagues this viewer must not see, or people no longer in the team.
  const { canOnlySeeSelfReports, filteredMembers } = useMemberFilter(state.filters.members);
  // The period is not kept but derived at each render from the store's state and the clock.
  const period = findCommissionPeriod(state, useMinuteClock());
  const figures = useCommissionFigures({
    timeZone,
    canView,
    period,
    members: filteredMembers,
    types: state.filters.types,
  });

  const { byPayment, byMember, byItem } = figures;
  const columns = useColumns(filteredMembers, byMember.rows);
  const downloadCsv = useCsvDownload();
  // Keyed by the tab ids, like exportView below. hasRows and exportCurrentView look up the active
  // tab in them, so a new tab needs an entry in both.
  const views = { "by-payment": byPayment, "by-members": byMember, "by-catalogue-items": byItem };
  const exportView = {
    "by-payment": () =>
      downloadCsv({
        tableId: "commission-report-by-payment",
        items: byPayment.rows,
        columnDefinitions: columns.byPaymentColumnDefinitions,
      }),
    "by-members": () =>
      downloadCsv({
        tableId: "commission-report-by-members",
        items: byMember.rows,
        columnDefinitions: columns.byMembersColumnDefinitions,
      }),
    "by-catalogue-items": () =>
      downloadCsv({
        tableId: "commission-report-by-catalogue-items",
        items: byItem.rows,
        columnDefinitions: columns.byCatalogueItemsColumnDefinitions,
      }),
  };
  // Describes the tab that is open, with the same figures and members as the screen. A missing
  // business or branch name becomes an empty list, which flatMap drops, so owners holds no gaps.
  const pdf = useRecordsPdf("MemberCommissionsReport.pdf", () =>
    describeCommissionPdf({
      figures,
      filteredMembers,
      t,
      currency,
      tab: state.activeTab,
      period: writePeriod(createDaysRange(period, timeZone), state.dateMode, t),
      owners: [business?.name, branchName].flatMap((name) => name || []),
    }),
  );
  return (
    <CommissionReportContext
      value={{
        commsStore,
        period,
        figures,
        canOnlySeeSelfReports,
        filteredMembers,
        ...columns,
        hasRows: views[state.activeTab].rows.length > 0,
        exportCurrentView: exportView[state.activeTab],
        downloadPDF: pdf.downloadPdf,
        pdfLoading: pdf.isLoading,
      }}
    >
      {children}
    </CommissionReportContext>
  );
}

/** Nobody sees colleagues' figures, or one colleague's alone, because of a filter that cannot be seen and taken off. */
function useMemberFilter(chosen: readonly string[]) {
  const userId = useAppContext().currUser?.userId ?? "";
  const seesAll = useAppStore(seesBranchFigures);
  const { memberOptions } = useMembers();
  // An empty list means no member filter. With branch rights, ids without an option are dropped:
  // ["gone", "hafiz"] becomes ["hafiz"], while ["gone"] alone becomes [] and the report covers
  // everybody. Without those rights the stored choice is ignored and the list is the viewer's own
  // id. Memoised because the columns are rebuilt whenever this array is a new one.
  const filteredMembers = useMemo(
    () =>
      seesAll ? chosen.filter((memberId) => memberOptions.some(({ value }) => value === memberId)) : [userId],
    [seesAll, chosen, memberOptions, userId],
  );
  return { canOnlySeeSelfReports: !seesAll, filteredMembers };
}

/**
 * Memoised on everything the builders read, so tables keep the same definitions until one of these
 * changes. The earnings are the by-member rows, needed to find earners who are not in the team.
 */
function useColumns(filteredMembers: readonly string[], earnings: readonly CommissionsByMemberRow[]) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const locale = useDateLanguage();
  const currency = useReportCurrency();
  const hideContacts = useShouldHideCustomerContacts().shouldHideContacts;
  const { members: team } = useMembers();
  const nameMethod = useNamePaymentMethod();
  return useMemo(() => {
    // Without a filter each earner gets a column in the payments table, with one only the chosen
    // members do. The by-member columns take the whole team instead, as they use it only to decide
    // who gets a link.
    const members = listEarners(team ?? [], earnings).filter(
      ({ memberId }) => filteredMembers.length === 0 || filteredMembers.includes(memberId),
    );
    return {
      byPaymentColumnDefinitions: buildCommissionsByPaymentColumns({
        t,
        nameMethod,
        currency,
        timeZone,
        locale,
        hideContacts,
        members,
      }),
      byMembersColumnDefinitions: buildCommissionsByMemberColumns({ t, currency, team: team ?? [] }),
      byCatalogueItemsColumnDefinitions: buildCommissionsByItemColumns({ t, currency }),
    };
  }, [t, nameMethod, currency, timeZone, locale, hideContacts, team, filteredMembers, earnings]);
}

/** The team, and whoever has earned something before leaving it: their last wages are still to be paid. */
function listEarners(team: readonly Member[], earnings: readonly CommissionsByMemberRow[]) {
  const current = team.map((member) => ({ memberId: member.userId, name: getMemberName(member) }));
  const known = new Set(["", ...current.map(({ memberId }) => memberId)]);
  // Anything but zero counts, so a negative total earns a column too: with 7 a former member has
  // one, with 0 none. Leaving out known ids keeps a current member from appearing twice.
  const former = earnings.filter(({ memberId, totalComms }) => totalComms !== 0 && !known.has(memberId));
  // Current members come first, under their present names from the team; former ones follow with
  // the name their row carries.
  return [...current.filter(({ memberId }) => memberId), ...former];
}
