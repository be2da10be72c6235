// Lists of bookings and payments that other screens open with a filter already set.
import { BOOKING_STATUS, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { PAYMENT_STATUS } from "../../../contracts/payments.ts";
import {
  type FilterIntentToken,
  type FilterNavigationState,
  filterNavigationState,
  relativeTimeFilterToken,
} from "./filterIntent.ts";
import { ROUTES } from "./ROUTES.ts";

/**
 * The values are written out as keys in both filter tables below, so a new or renamed view has to
 * be carried over there.
 */
export const QUICK_VIEW = {
  RECENTLY_UPDATED: "recently-updated",
  SPECIAL_CASES: "special-cases",
  TODAY: "today",
  MADE_TODAY: "made-today",
  COMING_WEEKS: "coming-weeks",
} as const;
export type QUICK_VIEW = (typeof QUICK_VIEW)[keyof typeof QUICK_VIEW];

/** What the statuses of all bookings that wait for approval have in common. */
export const PENDING = "PENDING";

/**
 * buildPaymentsListLink writes these tokens into the query as they stand, without working out a
 * time. "made-today" has no entry, so asking for it adds no filter.
 */
export const PAYMENT_QUICK_VIEW_FILTERS: Partial<Record<QUICK_VIEW, Record<string, string>>> = {
  "recently-updated": { lastUpdatedAt: "T_1W" },
  "special-cases": { lastUpdatedAt: "T_1M", status: PAYMENT_STATUS.PENDING },
  today: { startTime: "T_1D" },
  "coming-weeks": { startTime: "F_1W" },
};

const APPOINTMENTS = { status: BOOKING_STATUS.CONFIRMED, type: EVENT_TYPE.Appointment };

/**
 * Unlike those for payments, these tokens become times when the navigation is built. The record is
 * complete, so a new view does not compile until it has an entry here.
 */
export const BOOKING_QUICK_VIEW_FILTERS: Record<QUICK_VIEW, Record<string, string>> = {
  "recently-updated": { updatedAt: "T_1W" },
  "special-cases": { startTime: "T_2M", status: PENDING },
  today: { startTime: "T_1D", ...APPOINTMENTS },
  "made-today": { createdAt: "T_1D", ...APPOINTMENTS },
  "coming-weeks": { startTime: "F_1W" },
};

/** In Unix seconds; both ends belong to the range. */
interface CustomViewProps {
  createdFrom?: number;
  createdTo?: number;
  startFrom?: number;
  startTo?: number;
}

/** The name tells whoever reads the filter whose records the list shows. */
interface CustomerFilterProps {
  customerId?: string | undefined;
  customerName?: string | undefined;
}

interface AppointmentsTableView {
  view?: QUICK_VIEW;
  customViewProps?: CustomViewProps;
  filterProps?: CustomerFilterProps;
}

/**
 * The filters travel in the navigation state and not in the path. Custom limits are added to those
 * of the view and do not replace them: "today" together with startFrom gives two conditions on
 * startTime, and a booking has to meet both.
 */
export function buildAppointmentsTableNavigation(
  { view, customViewProps = {}, filterProps = {} }: AppointmentsTableView,
  timeZone: string,
): { path: string; state: FilterNavigationState } {
  const { createdFrom, createdTo, startFrom, startTo } = customViewProps;
  const { customerId, customerName } = filterProps;
  // Status and type are plain values and keep their text; the other entries are time tokens,
  // worked out from the present moment. "T_1W" under updatedAt becomes ">=" now minus 604,800
  // seconds.
  const tokens = [
    ...Object.entries(view ? BOOKING_QUICK_VIEW_FILTERS[view] : {}).map(([key, value]) =>
      key === "status" || key === "type"
        ? { propertyKey: key, operator: ":", value }
        : relativeTimeFilterToken(value, key, timeZone),
    ),
    ...toToken("createdAt", ">=", createdFrom),
    ...toToken("createdAt", "<=", createdTo),
    ...toToken("startTime", ">=", startFrom),
    ...toToken("startTime", "<=", startTo),
    ...toToken("customerId", "=", customerId, customerName),
  ];
  return {
    path: ROUTES.APPOINTMENTS_TABLE,
    state: filterNavigationState({ filterIntent: { tokens, operation: "and", openFilterBar: true } }),
  };
}

function toToken(
  propertyKey: string,
  operator: string,
  value?: string | number,
  valueLabel?: string,
): FilterIntentToken[] {
  // Gives a list so that callers can spread it, with nothing in it for a missing value. Only
  // undefined counts as missing: 0 stays a valid time. An empty label adds no valueLabel key.
  return value === undefined ? [] : [{ propertyKey, operator, value, ...(valueLabel && { valueLabel }) }];
}

interface PaymentsListView {
  view?: QUICK_VIEW;
  /** The range is two dates "yyyy-MM-dd" with a comma between them. */
  customViewProps?: CustomViewProps & { createdAtDateRange?: string };
  filterProps?: CustomerFilterProps;
}

export function buildPaymentsListLink(wanted: PaymentsListView = {}): string {
  const { view, customViewProps = {}, filterProps = {} } = wanted;
  const { createdFrom, createdTo, startFrom, startTo, createdAtDateRange } = customViewProps;
  // None of the names set here occurs in the payment filters, so a view and a custom range stand
  // side by side. An empty date range or customer name is made undefined, to be dropped in the
  // next step.
  const values = {
    ...(view && PAYMENT_QUICK_VIEW_FILTERS[view]),
    createdFrom,
    createdTo,
    startFrom,
    startTo,
    createdAt: createdAtDateRange || undefined,
    customerId: filterProps.customerId,
    customerName: filterProps.customerName || undefined,
  };
  // URLSearchParams would write undefined as the word "undefined", so such entries are taken out
  // first. The view "coming-weeks" alone leaves "startTime=F_1W".
  const query = Object.entries(values).flatMap(([name, value]) =>
    value === undefined ? [] : [[name, String(value)]],
  );
  return `${ROUTES.PAYMENTS}?${new URLSearchParams(query)}`;
}
