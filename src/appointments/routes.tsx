import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.APPOINTMENTS_CALENDAR,
    moduleName: "Appointments Layout",
    load: async () => (await import("./pages/calendar/AppointmentsLayout.tsx")).AppointmentsLayout,
    children: [
      {
        moduleName: "Appointments Calendar",
        load: async () => (await import("./pages/calendar/CalendarViewSwitch.tsx")).CalendarViewSwitch,
      },
    ],
  },
];
