/** What people can begin from anywhere. */
export const QUICK_ADD_ACTIONS = [
  { value: "addBooking", i18nLabel: "AddAppointment", iconName: "appointment" },
  { value: "addCustomer", i18nLabel: "AddCustomer", iconName: "customer" },
  { value: "addCheckout", i18nLabel: "AddCheckout", iconName: "checkout" },
] as const;
