/*
 * Runs the access hooks against a real store and checks that their answers change when new
 * evaluated permissions are submitted. Pages and data are asked side by side because they follow
 * different rules.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { ROUTES } from "../addresses/ROUTES.ts";
import { useAppContext } from "../session/AppContext.ts";
import { DEFAULT_EVALUATED_PERMISSION } from "./EvaluatedPermission.ts";
import { useAccessControl, useCanUserAccessThisPage } from "./useAccess.ts";

test("pages and data open and close as the rights change", async () => {
  const { result, act } = await renderHook(() => ({
    store: useAppContext().appStore,
    home: useCanUserAccessThisPage({ href: ROUTES.DASHBOARD }),
    calendar: useCanUserAccessThisPage({ href: ROUTES.APPOINTMENTS_CALENDAR }),
    bookings: useAccessControl({ resourceType: "booking_all" }),
  }));
  // Each grant starts from the defaults, so rights from an earlier grant do not carry over.
  const grant = (rights: object) =>
    act(() =>
      result.current.store
        .getState()
        .onSubmitRolesPermissionOverride({ ...DEFAULT_EVALUATED_PERMISSION, ...rights }),
    );
  expect(result.current).toMatchObject({ home: { canDelete: true }, calendar: { canView: false } });
  await grant({ permissions: { booking_self: 2, reporting: 1 } });
  // The calendar page accepts booking_self in place of booking_all and reaches 2, while the data
  // set booking_all reads only its own right and stays at 0.
  expect(result.current).toMatchObject({
    calendar: { canView: true, canEdit: true, canDelete: false, permissionLevel: 2 },
    bookings: { permissionLevel: 0, allReportPermissionLevel: 1, ownReportPermissionLevel: 0 },
  });
  await grant({ isBranchAdmin: true });
  // The branch flag lifts data to 3 but not the calendar page, which reads stored rights, and this
  // grant has none.
  expect(result.current).toMatchObject({
    calendar: { canView: false },
    bookings: { permissionLevel: 3, ownReportPermissionLevel: 3 },
  });
});
