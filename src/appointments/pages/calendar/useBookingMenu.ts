/*
 * Turns what `useCalendarEventActions` allows for a booking into menu entries with a label, an
 * icon and a handler. The entries are returned by name and not as an array, so that each caller
 * picks its own and sets their order.
 */
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import type { DeviceBooking } from "../../records/BookingFormValues.ts";
import { useCalendarEventActions } from "./useCalendarEventActions.ts";

/** The actions on a booking as entries, which the quick view, the agenda and the month's list put in their order. */
export function useBookingMenu(event: DeviceBooking) {
  const can = useCalendarEventActions(event);
  // An action that does not apply to this kind of booking is hidden, while one that the user may
  // not take stays visible but disabled. `remove` is named so because `delete` is a reserved word
  // and could not be destructured into a variable.
  return {
    details: {
      id: "more-details",
      i18nLabel: "MoreDetails",
      iconName: "external",
      onClick: can.onMoreDetailsClicked,
    },
    contact: {
      id: "contact",
      i18nLabel: "Contact",
      iconName: "phone",
      hidden: !can.showContact,
      onClick: can.onContactCustomer,
    },
    edit: {
      id: "edit",
      i18nLabel: "Edit",
      iconName: "edit",
      disabled: !can.canEdit,
      onClick: can.onEditAppointment,
    },
    checkout: {
      id: "checkout",
      i18nLabel: "Checkout",
      iconName: "checkout",
      hidden: !can.showCheckout,
      onClick: can.onCheckoutAppointment,
    },
    share: {
      id: "share",
      i18nLabel: "Share",
      iconName: "share",
      hidden: !can.showShare,
      onClick: can.onShareAppointment,
    },
    copy: { id: "copy", i18nLabel: "Copy", iconName: "copy", onClick: can.onDuplicateAppointment },
    remove: {
      id: "delete",
      i18nLabel: "Delete",
      iconName: "delete",
      color: "danger",
      disabled: !can.canDelete,
      onClick: can.onDeleteAppointment,
    },
  } satisfies Record<string, MenuItem>;
}

export type BookingMenuItem = MenuItem & { i18nLabel: string };
