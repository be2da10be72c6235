/*
 * Narrows a fixed list of actions to those the member may begin.
 */
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanOpen } from "../../core/permissions/useCanOpen.ts";

const QUICK_ADD_ACTIONS = [
  { href: ROUTES.APPOINTMENTS_CREATE, i18nLabel: "AddAppointment", iconName: "appointment" },
  { href: ROUTES.CUSTOMER_CREATE, i18nLabel: "AddCustomer", iconName: "customer" },
  { href: ROUTES.CHECKOUT, i18nLabel: "AddCheckout", iconName: "checkout" },
] as const;

/** What the member can begin from anywhere. */
export function useQuickAddActions() {
  const canOpen = useCanOpen();
  // The question is whether the member may add at that address; being allowed to view the page
  // alone is not what is asked.
  return QUICK_ADD_ACTIONS.filter(({ href }) => canOpen(href, "add"));
}
