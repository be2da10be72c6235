import { useEffect } from "react";
import type { UseFormReturn } from "react-hook-form";
import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import { useServices } from "../../../../catalogue/records/useServices.ts";
import { useStableCallback } from "../../../../design-system/behaviour/useStableCallback.ts";
import { useMembers } from "../../../../team/records/useMembers.ts";
import { type BookingFormValues, isNewBooking } from "../../../records/BookingFormValues.ts";
import { renewBookedService } from "../../../records/bookingServices.ts";
import { useBookingEntries } from "../../../widgets/form/useBookingForm.ts";

/**
 * A new booking may be the copy of an old one. It takes the time and the price that its services have today, and only
 * staff who still serve in its branch. A blocker keeps its own.
 */
export function useBookedAnew(form: UseFormReturn<BookingFormValues>): void {
  const { getValues } = form;
  const { setServices, setStaffs } = useBookingEntries(form);
  const { services, getServiceById } = useServices({ filter: "none" });
  const { members, availableStaffs } = useMembers(getValues("branchId"));
  const isNew = isNewBooking(getValues());
  const hasServices = isNew && services.length > 0;
  const hasMembers = isNew && members !== undefined && getValues("type") !== EVENT_TYPE.Blocker;

  const renewServices = useStableCallback(() => {
    const items = getValues("cart.items") ?? [];
    if (items.length > 0) setServices(items.map((item) => renewBookedService(item, getServiceById(item.id))));
  });
  const leaveOutFormerStaff = useStableCallback(() => {
    const staffs = getValues("staffs") ?? [];
    const serving = staffs.filter(({ staffId }) => availableStaffs.some(({ userId }) => userId === staffId));
    if (serving.length < staffs.length) setStaffs(serving);
  });
  useEffect(() => {
    if (hasServices) renewServices();
  }, [hasServices, renewServices]);
  useEffect(() => {
    if (hasMembers) leaveOutFormerStaff();
  }, [hasMembers, leaveOutFormerStaff]);
}
