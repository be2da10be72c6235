// For tests: the calendar's store, editor and dialogs without its views, in a real session of the demo business.

import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { type InitialEntry, MemoryRouter, Route, Routes } from "react-router";
import { expect } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Booking, BookingWriteEnvelope } from "../../contracts/records/Booking.ts";
import {
  type AppointmentsCalendar,
  useAppointmentsCalendarContext,
} from "../appointments/pages/calendar/AppointmentsCalendarContext.ts";
import { AppointmentsLayout } from "../appointments/pages/calendar/AppointmentsLayout.tsx";
import { CalendarModalHost } from "../appointments/pages/calendar/editor/CalendarModalHost.tsx";
import { callUpsertBooking } from "../appointments/records/bookingCalls.ts";
import { AuthProvider } from "../core/auth/AuthProvider.tsx";
import { type AppContextValue, useAppContext } from "../core/session/AppContext.ts";
import { AppContextProvider } from "../core/session/AppContextProvider.tsx";
import { addDuration } from "../core/time/durations.ts";
import { nowInSeconds } from "../core/time/nowInSeconds.ts";
import { toTimestamp } from "../core/time/timeValues.ts";
import { GalleryStage } from "../design-system/gallery/GalleryStage.tsx";
import { createTestClient } from "./createTestClient.ts";
import { clearDevice, SALON, signIn } from "./sessionTestTools.tsx";
import { watchCalls } from "./watchCalls.ts";

/**
 * Puts bookings into the demo business and draws the calendar's store and dialogs around them, so
 * that a test can store a record and then work on it. `signInAnew` comes first, because
 * `storeBooking` and both drawing functions act as whoever is signed in. `drawEditor` gives its
 * route to `drawSession`, which sets up the providers and waits for a branch; a component within
 * the layout then passes the calendar out through a callback. `watchWrites` reads what is sent
 * from there on.
 */
export const BANGSAR = { businessId: SALON, branchId: "bangsar" };

export const nameButton = (name: string) => page.getByRole("button", { name, exact: true });

export async function signInAnew(userId: string): Promise<void> {
  await clearDevice();
  await signIn(userId);
}

/**
 * Shared by all tests that load this module, and raised before it is used: the first call gets day
 * 41, the second day 42. Setting it back between tests would give a day out twice.
 */
let daysAhead = 40;

/** Noon of a day on which nothing is booked; each call gives another. */
export function takeFreeNoon() {
  daysAhead += 1;
  const day = addDuration(nowInSeconds(), { days: daysAhead }, "Asia/Kuala_Lumpur");
  // The smaller units are cleared too, so the time falls on a whole second.
  return day.set({ hour: 12, minute: 0, second: 0, millisecond: 0 });
}

/** Ann's haircut with Hafiz, stored by whoever is signed in. */
export function storeBooking(fields: Partial<Booking> = {}): Promise<Booking> {
  // The counter moves on only if no start is given.
  const startTime = fields.startTime ?? toTimestamp(takeFreeNoon());
  // `fields` are laid over last and whole: another `cart` replaces all of this one, its `itemIds`
  // included, and other `staffs` need their own `staffIds`. The end is an hour after the start, as
  // the haircut's PT1H says, and does not follow a longer cart by itself.
  const data: Partial<Booking> = {
    type: "Appointment",
    subType: "AdminBooking",
    startTime,
    endTime: startTime + 3600,
    customers: [{ customerId: "customer-1", name: "Ann", phoneNo: "+60123456789" }],
    cart: { items: [{ id: "hair-3", label: "Haircut", duration: "PT1H" }], itemIds: ["hair-3"] },
    staffs: [{ staffId: "hafiz" }],
    staffIds: ["hafiz"],
    ...fields,
  };
  return callUpsertBooking({
    ...BANGSAR,
    input: { data, options: { operation: "ADD", bypassWarning: true } },
  });
}

/** Answers what reads the store as it is at that moment. */
export async function drawEditor() {
  let calendar: AppointmentsCalendar | undefined;
  const keep = (drawn: AppointmentsCalendar) => {
    calendar = drawn;
  };
  await drawSession(
    <Route element={<AppointmentsLayout />}>
      <Route index element={<Probe onDrawn={keep} />} />
    </Route>,
  );
  // The layout may be drawn before its store knows the branch. Until then `calendar` or `branch`
  // can be undefined, which the poll takes as "not yet"; the cast below holds only after it.
  await expect.poll(() => calendar?.store.getState().branch?.branchId).toBe(BANGSAR.branchId);
  const { store } = calendar as AppointmentsCalendar;
  return store.getState;
}

type ProbeProps = { onDrawn: (calendar: AppointmentsCalendar) => void };

/** Routes of the dashboard in the session of whoever is signed in. */
export async function drawSession(routes: ReactNode, address: InitialEntry = "/") {
  // A new cache for each drawing, so that no answer from an earlier one is shown.
  const queryClient = createTestClient();
  let appStore: AppContextValue["appStore"] | undefined;
  const keep = (context: AppContextValue) => {
    appStore = context.appStore;
  };
  const screen = await render(
    <MemoryRouter initialEntries={[address]}>
      <QueryClientProvider client={queryClient}>
        <AuthProvider>
          <AppContextProvider>
            <Session onDrawn={keep}>{routes}</Session>
          </AppContextProvider>
        </AuthProvider>
      </QueryClientProvider>
    </MemoryRouter>,
    { wrapper: GalleryStage },
  );
  // The store is handed out from the first drawing on, while the session is still loading, so its
  // presence alone does not mean that a branch is chosen.
  await expect.poll(() => appStore?.getState().currBranch).toBeTruthy();
  return { ...screen, appStore: appStore as AppContextValue["appStore"] };
}

/**
 * Hands over the context at every drawing, also during loading, but mounts the routes only
 * afterwards, so no page has to cope with a half-loaded session.
 */
function Session({
  onDrawn,
  children,
}: {
  onDrawn: (context: AppContextValue) => void;
  children: ReactNode;
}) {
  const context = useAppContext();
  onDrawn(context);
  return context.isLoading ? null : <Routes>{children}</Routes>;
}

/** The writes of bookings from now on. */
export function watchWrites(sent = watchCalls().sent) {
  const isWrite = ({ method, address }: (typeof sent)[number]) =>
    method === "PUT" && address.endsWith("/bookings");
  // Filters anew at each call, so a test can ask before and after a step and compare.
  return () => sent.filter(isWrite).map(({ body }): BookingWriteEnvelope => JSON.parse(body));
}

/**
 * Sits below the layout, where the calendar's context can be read, and draws the host of the
 * dialogs in place of a view.
 */
function Probe({ onDrawn }: ProbeProps) {
  onDrawn(useAppointmentsCalendarContext());
  return <CalendarModalHost />;
}
