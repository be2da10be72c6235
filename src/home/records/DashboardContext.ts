import { createContext, useContext } from "react";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Reading } from "./Reading.ts";

/** The current branch's bookings, read once for all widgets. Payments and capacity are read by those that show them. */
export interface Dashboard {
  bookingsThisWeek: Reading<Booking[]>;
  recentlyUpdatedBookings: Reading<Booking[]>;
  /** The first figures are on the screen, or will not come soon: heavy code may be fetched now. */
  isSettled: boolean;
  /** Until the last answer of any of these. */
  loading: boolean;
  refreshData: () => void;
}

export const DashboardContext = createContext<Dashboard | undefined>(undefined);

export function useDashboard(): Dashboard {
  const dashboard = useContext(DashboardContext);
  if (dashboard === undefined) throw new Error("useDashboard must be used within a DashboardLayout");
  return dashboard;
}
