/*
 * Builds a menu item that exports the report's payments, each paired with its computed breakdown.
 * It is hidden without the permission flag, and disabled while the report loads or has no
 * payments.
 */
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import { computePaymentBreakdown } from "../../../payments/records/computePaymentBreakdown.ts";
import { useSalesData } from "./SalesDataContext.ts";

/** Hands over the report's payments beside what reports make of them. Only the maker's own staff have it. */
export function usePaymentCheckItem(): MenuItem {
  const isMakersStaff = useAppStore((state) => state.evaluatedPermission.isZentrikAdmin);
  const { payments, loading } = useSalesData();
  return {
    id: "check",
    label: "Export Debug CSV",
    hidden: !isMakersStaff,
    disabled: !payments || loading,
    // The export code is loaded on the first click. Payments may be undefined by type, and then
    // nothing is written; an empty list still gives a file call with no rows.
    async onClick() {
      const { exportPaymentDebugCsv } = await import("../../../payments/records/exportPaymentDebugCsv.ts");
      const rows = payments?.map((payment) => ({ payment, stats: computePaymentBreakdown(payment) }));
      if (rows) await exportPaymentDebugCsv(rows);
    },
  };
}
