// What the sections of a booking's form read and change. They know the form around them, and nothing of its host.
import { useQueryClient } from "@tanstack/react-query";
import { type FieldPath, useController, useFormContext, useWatch } from "react-hook-form";
import type {
  BookingCartItem,
  BookingCustomer,
  BookingStaff,
} from "../../../../contracts/records/Booking.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import { toGuest } from "../../../../rules/visitEntries.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { translateFieldError } from "../../../core/values/translateFieldError.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import type { BookingFormValues } from "../../records/BookingFormValues.ts";
import { listIds } from "../../records/bookingPayloads.ts";
import { moveServicesEnd } from "../../records/bookingServices.ts";
import { mergeBookingStaffs } from "../../records/readBookingForm.ts";

export const AS_EDIT = { shouldDirty: true, shouldValidate: true } as const;

export const useBookingForm = () => useFormContext<BookingFormValues>();

/** One field, with its error in words. `fieldKey` is the text key of what that calls it. */
export function useBookingField<Name extends FieldPath<BookingFormValues>>(
  name: Name,
  fieldKey: string = name,
) {
  const { field, fieldState } = useController<BookingFormValues, Name>({ name });
  // The controller would show an emptied field with the value that it had at first.
  const value = useWatch<BookingFormValues, Name>({ name, exact: true });
  const { message, root } = fieldState.error ?? {};
  return {
    ...field,
    value,
    isDisabled: Boolean(field.disabled),
    errorMessage: translateFieldError(fieldKey, message ?? root?.message),
  };
}

/** Puts customers, services and staff into the form, with all that follows from them. */
export function useBookingEntries({
  getValues,
  setValue,
}: Pick<ReturnType<typeof useBookingForm>, "getValues" | "setValue">) {
  const queryClient = useQueryClient();
  const { business, currUser } = useAppContext();
  const { timeZone } = useTimeZone();

  const setCustomers = (customers: BookingCustomer[]) => setValue("customers", customers, AS_EDIT);

  function setStaffs(staffs: BookingStaff[]) {
    setValue("staffs", staffs, AS_EDIT);
    setValue("staffIds", listIds(staffs, "staffId"), AS_EDIT);
  }

  /** The end follows, until the person sets it. */
  function setServices(items: BookingCartItem[]) {
    const [before, slot] = getValues(["cart.items", "slot"]);
    setValue("cart.items", items, AS_EDIT);
    const { startTime, endTime: oldEnd = null, isEndSet } = slot ?? {};
    if (!startTime || isEndSet) return;
    const endTime = moveServicesEnd({ startTime, endTime: oldEnd }, before, items, timeZone);
    if (endTime) setValue("slot", { startTime, endTime }, AS_EDIT);
  }

  /** Lists of recent customers know neither birthday nor tags, so those follow from the record. */
  async function completeCustomer(customerId: string) {
    const query = describeCustomerQuery(business?.businessId, customerId);
    const record = await queryClient.fetchQuery(query).catch(() => null);
    const customers = getValues("customers") ?? [];
    if (!record || !customers.some((entry) => entry.customerId === customerId)) return;
    setCustomers(
      customers.map((entry) => (entry.customerId === customerId ? toBookingCustomer(record) : entry)),
    );
  }

  return {
    setStaffs,
    setServices,
    addService: (item: BookingCartItem) => setServices([...(getValues("cart.items") ?? []), item]),
    addStaff(member: Member) {
      const { staffs } = mergeBookingStaffs({ staffs: [member], assignedBy: currUser });
      setStaffs([...(getValues("staffs") ?? []), ...staffs]);
    },
    addCustomer(customer: Customer) {
      setCustomers([...(getValues("customers") ?? []), toBookingCustomer(customer)]);
      if (customer.signedUpDate === undefined) void completeCustomer(customer.customerId);
    },
  };
}

export const toBookingCustomer = (customer: Customer): BookingCustomer => ({
  ...toGuest(customer),
  tags: customer.tags,
});
