import { createContext, useContext, useEffect } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Reading } from "./Reading.ts";
import type { PaymentsSummary } from "./summarisePayments.ts";

/** The current branch's lists, read once for all widgets. */
export interface Dashboard {
  bookingsThisWeek: Reading<Booking[]>;
  recentlyUpdatedBookings: Reading<Booking[]>;
  paymentsThisMonth: Reading<PaymentsSummary>;
  /** The payments are read for as long as somebody asks. Returns the function that ends it. */
  askForPayments: () => () => void;
  /** The first figures are on the screen, or will not come soon: heavy code may be fetched now. */
  isSettled: boolean;
  /** Until the last answer. */
  loading: boolean;
  refreshData: () => void;
}

export const DashboardContext = createContext<Dashboard | undefined>(undefined);

export function useDashboard(): Dashboard {
  const dashboard = useContext(DashboardContext);
  if (dashboard === undefined) throw new Error("useDashboard must be used within a DashboardLayout");
  return dashboard;
}

export function useDashboardPayments(): Reading<PaymentsSummary> {
  const { paymentsThisMonth, askForPayments } = useDashboard();
  useEffect(askForPayments, [askForPayments]);
  return paymentsThisMonth;
}
