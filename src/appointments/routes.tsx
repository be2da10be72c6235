/*
 * Lists the appointment pages as route entries, each with a path or a parent, a name and a load
 * function. The page modules are imported inside load, so their code is not needed until a route
 * asks for it. The calendar is the one entry with a child, drawn within its layout.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.APPOINTMENTS_CALENDAR,
    moduleName: "Appointments Layout",
    // Resolves to the component itself, not to the module that exports it; the other entries do
    // the same.
    load: async () => (await import("./pages/calendar/AppointmentsLayout.tsx")).AppointmentsLayout,
    children: [
      {
        moduleName: "Appointments Calendar",
        // The child carries no path, as the calendar's address belongs to the layout above it.
        load: async () => (await import("./pages/calendar/CalendarViewSwitch.tsx")).CalendarViewSwitch,
      },
    ],
  },
  {
    path: ROUTES.APPOINTMENTS_TABLE,
    moduleName: "Appointments Table",
    load: async () => (await import("./pages/table/AppointmentsTablePage.tsx")).AppointmentsTablePage,
  },
  {
    path: ROUTES.APPOINTMENTS_SUMMARY,
    moduleName: "Appointments Summary",
    load: async () => (await import("./pages/summary/AppointmentsSummaryPage.tsx")).AppointmentsSummaryPage,
  },
  {
    path: ROUTES.APPOINTMENTS_CREATE,
    moduleName: "Create Appointment",
    load: async () => (await import("./pages/booking/CreateAppointmentPage.tsx")).CreateAppointmentPage,
  },
  {
    path: ROUTES.APPOINTMENTS_DETAILS,
    moduleName: "Appointment Details",
    load: async () => (await import("./pages/booking/AppointmentDetailsLayout.tsx")).AppointmentDetailsLayout,
  },
];
