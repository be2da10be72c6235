// How the board stands until somebody arranges it, and what is made of the arrangements of earlier versions.
import type { SCREEN_SIZE } from "../../../core/device/screenSize.ts";
import type { BoardLayoutEntry } from "../../../design-system/board/boardWidgets.ts";

/** Columns by rows on a large, a medium and a small screen. */
type Spans = [large: Span, medium: Span, small?: Span];
/**
 * The compiler accepts "2x4" and rejects "2 by 4", so the split at "x" below finds two numbers.
 */
type Span = `${number}x${number}`;

/**
 * The order of the ids is the order of the entries in the layout. An entry with two spans, such as
 * bookingsTrail, is left out on small screens. satisfies checks the spans and still keeps the
 * exact role names for the lookup below.
 */
const DEFAULT_DASHBOARD_LAYOUTS = {
  administrator: {
    quickActionRows: ["8x1", "4x1", "2x1"],
    statBookingsToday: ["2x2", "1x2", "1x2"],
    statSalesToday: ["2x2", "1x2", "1x2"],
    statNewBookings: ["2x2", "1x2", "1x2"],
    statTotalCustomers: ["2x2", "1x2", "1x2"],
    branchCapacity: ["8x2", "4x2", "2x3"],
    bookingUpdates: ["4x4", "4x4", "2x4"],
    upcomingBookings: ["2x4", "4x4", "2x4"],
    bookingsTrail: ["4x5", "2x5"],
    branchRevenue: ["4x5", "2x5", "2x4"],
    dailyTips: ["2x2", "4x2", "2x2"],
    moreQuestions: ["6x2", "4x2", "2x3"],
  },
  member: {
    upcomingBookings: ["8x4", "4x4", "2x4"],
    dailyTips: ["2x2", "2x2", "2x2"],
    moreQuestions: ["2x2", "2x2", "2x2"],
  },
  noMerchant: { signUpOrJoin: ["8x4", "8x4", "2x4"], moreQuestions: ["4x4", "4x4", "2x3"] },
  demo: { moreQuestions: ["2x2", "2x2", "2x2"] },
} satisfies Record<string, Record<string, Spans>>;

export interface Viewer {
  isOrgAdmin: boolean;
  isBranchAdmin: boolean;
  screenSize: SCREEN_SIZE;
  isDemo?: boolean;
  /**
   * Outweighs isDemo and both admin flags when the layout is chosen.
   */
  noMerchant?: boolean;
}

export function getDefaultDashboardLayout(viewer: Viewer): BoardLayoutEntry[] {
  const { isOrgAdmin, isBranchAdmin, screenSize, isDemo, noMerchant } = viewer;
  const role = isOrgAdmin || isBranchAdmin ? "administrator" : "member";
  // An organisation admin without a merchant gets noMerchant, not administrator.
  const layout = DEFAULT_DASHBOARD_LAYOUTS[noMerchant ? "noMerchant" : isDemo ? "demo" : role];
  return Object.entries<Spans>(layout).flatMap(([id, [large, medium, small]]) => {
    // "8x4" becomes [8, 4]. A missing small span gives an empty array, so columnSpan is undefined
    // and the widget is skipped.
    const [columnSpan, rowSpan] = { large, medium, small }[screenSize]?.split("x").map(Number) ?? [];
    return columnSpan === undefined ? [] : { id, columnSpan, rowSpan };
  });
}

/**
 * Old id to present id. Several old widgets may lead to the same new one, which is why
 * renewWidgetIds renames first and looks for duplicates afterwards: stored entries for new and
 * cancelled bookings both become bookingUpdates, and the first keeps its place and size.
 */
const LEGACY_WIDGET_IDS = new Map([
  ["branchUpcomingBookings", "upcomingBookings"],
  ["individualUpcomingBookings", "upcomingBookings"],
  ["newBookingsLast24Hours", "bookingUpdates"],
  ["cancelledBookingsLast24Hours", "bookingUpdates"],
  ["updatedBookingsLast24Hours", "bookingUpdates"],
]);

/**
 * Compared after the renaming, so these are ids that LEGACY_WIDGET_IDS does not translate.
 */
const REMOVED_WIDGET_IDS = ["actionNewBooking", "actionCheckout", "branchOverview"];

/** Of several entries that have become one widget, the first stays. */
export const renewWidgetIds = (layout: readonly BoardLayoutEntry[]): BoardLayoutEntry[] =>
  layout
    .map((entry) => ({ ...entry, id: LEGACY_WIDGET_IDS.get(entry.id) ?? entry.id }))
    .filter(
      ({ id }, index, all) =>
        !REMOVED_WIDGET_IDS.includes(id) && all.findIndex((one) => one.id === id) === index,
    );
