/*
 * Builds a default arrangement of eight booking widgets for small, medium and large boards. The
 * keys are widget names; a small or medium entry holds two numbers, a large one three.
 */
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";

export const getBookingsReportDefaultLayout = createDefaultLayout({
  BookingsHighlights: { small: [2, 4], medium: [4, 2], large: [8, 2, 0] },
  BookingsSummary: { small: [2, 3], medium: [2, 4], large: [4, 4, 0] },
  BookingsByChannel: { small: [2, 3], medium: [2, 4], large: [4, 4, 4] },
  BookedServicesChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
  BookingsOverTimeChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 4] },
  TopClientsByBookingsChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
  PopularSessionTimesChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 4] },
  BookingsByMember: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
});
