import { createContext, useContext } from "react";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type {
  CommissionsByItemRow,
  CommissionsByMemberRow,
  CommissionsByPaymentRow,
} from "../../records/commissions/CommissionRows.ts";
import type { CommissionReportStore } from "../../records/commissions/createCommissionReportStore.ts";
import type { CommissionFigures } from "../../records/commissions/useCommissionFigures.ts";
import type { ReportWindow } from "../../records/reportPeriod.ts";

interface CommissionReport {
  commsStore: CommissionReportStore;
  period: ReportWindow;
  figures: CommissionFigures;
  /** Whoever has the right for her own reports alone has no choice of members. */
  canOnlySeeSelfReports: boolean;
  /** Whose commissions these are; everybody's when nobody is named. */
  filteredMembers: readonly string[];
  byPaymentColumnDefinitions: ColumnDefinition<CommissionsByPaymentRow>[];
  byMembersColumnDefinitions: ColumnDefinition<CommissionsByMemberRow>[];
  byCatalogueItemsColumnDefinitions: ColumnDefinition<CommissionsByItemRow>[];
  hasRows: boolean;
  /** These two take the view of the chosen tab. */
  exportCurrentView: () => Promise<void>;
  downloadPDF: () => Promise<void>;
  pdfLoading: boolean;
}

export const CommissionReportContext = createContext({} as CommissionReport);

/** Outside of the report it is an empty record. */
export const useCommissionReport = () => useContext(CommissionReportContext);
