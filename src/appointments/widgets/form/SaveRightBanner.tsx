/*
 * Explains in a lasting banner why saving is not open to the member; whether it appears is up to
 * the caller.
 */
import { useTranslation } from "react-i18next";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { useBookingAccess } from "../../records/useBookingAccess.ts";

/** For a form that the member may not save as it stands. */
export function SaveRightBanner() {
  const { t } = useTranslation();
  // Below EDIT for own bookings, the text rules out saving altogether.
  const booksOneself = useBookingAccess().ownBookingPermissionLevel >= PERMISSION_LEVEL.EDIT;
  return (
    <Toast toastId="no-right" variant="banner" color="neutral" iconName="info" hideClose>
      {t(booksOneself ? "MaySaveOnlyOwnBookings" : "MayNotSaveBooking")}
    </Toast>
  );
}
