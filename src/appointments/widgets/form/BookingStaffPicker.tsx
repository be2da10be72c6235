/*
 * Connects the staff search to the booking form: branch and chosen staff come from the form, the
 * own-only limit from the access levels, and a picked member goes back through the booking's
 * entries.
 */
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { StaffSearchList } from "../pickers/StaffSearchList.tsx";
import { useBookingEntries, useBookingForm } from "./useBookingForm.ts";

export interface BookingStaffPickerProps {
  /**
   * Called before the member is added, so the form does not hold them yet.
   */
  onPicked: () => void;
}

/** Puts a further member of the booking's branch on it: whoever may only book themselves finds nobody else. */
export function BookingStaffPicker({ onPicked }: BookingStaffPickerProps) {
  const { allBookingPermissionLevel, userId } = useBookingAccess();
  const form = useBookingForm();
  const { addStaff } = useBookingEntries(form);
  return (
    <StaffSearchList
      filterSelfOnly={allBookingPermissionLevel < PERMISSION_LEVEL.EDIT}
      currentUserId={userId}
      branchId={form.getValues("branchId")}
      excludeStaffIds={form.getValues("staffs")?.map(({ staffId }) => staffId)}
      onStaffSelected={(member) => {
        onPicked();
        addStaff(member);
      }}
    />
  );
}
