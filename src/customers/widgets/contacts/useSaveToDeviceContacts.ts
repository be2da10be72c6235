/*
 * Gives back a function that copies a customer into the phone's contacts and reports the outcome
 * in one toast. The customer's fields are reshaped into a new contact, createContact asks for
 * permission and writes it, and its boolean answer picks the colour of the toast.
 */
import { useTranslation } from "react-i18next";
import type { Business } from "../../../../contracts/records/Business.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { timestampToCalendarDate } from "../../../core/time/calendarDates.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { useDeviceContacts } from "./useDeviceContacts.ts";

interface ContactSaving {
  /** Nothing happens without one. */
  customer: Customer | null;
  business: Business | null;
  onAddNotifications: (toast: ToastItem) => void;
}

/** Writes a customer into the phone's address book, and says whether that worked. */
export function useSaveToDeviceContacts({ customer, business, onAddNotifications }: ContactSaving) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { createContact } = useDeviceContacts();

  return async function saveCustomerToDeviceContacts(): Promise<void> {
    if (!customer) return;
    const { customerName = "", customerPhoneNo, customerEmail, birthday: timestamp } = customer;
    // A calendar day depends on the time zone: midnight of 5 March at +08:00 is 4 March in UTC.
    // The parts are used below only when there is a timestamp.
    const { day, month, year } = timestampToCalendarDate({ timestamp, timeZone });
    // Fields without a value are left out instead of being sent empty. The answer is false in a
    // browser, on a refused permission and on a failed write, and since createContact catches
    // those errors itself, no try is needed here.
    const isSaved = await createContact({
      displayName: customerName,
      ...(customerPhoneNo && { phoneNumber: customerPhoneNo }),
      ...(customerEmail && { email: customerEmail }),
      ...(timestamp && { birthday: { day, month, year } }),
      ...(business?.name && { organizationName: business.name }),
    });
    onAddNotifications({
      toastId: createRandomId(),
      size: "small",
      ...(isSaved
        ? { color: "success", title: t("ContactSaved"), iconName: "tick" }
        : { color: "danger", title: t("ContactSaveFailed") }),
    });
  };
}
