import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { findPageLevel } from "../../core/permissions/accessLevels.ts";
import { useAppStore } from "../../core/session/AppContext.ts";

const QUICK_ADD_ACTIONS = [
  { href: ROUTES.APPOINTMENTS_CREATE, i18nLabel: "AddAppointment", iconName: "appointment" },
  { href: ROUTES.CUSTOMER_CREATE, i18nLabel: "AddCustomer", iconName: "customer" },
  { href: ROUTES.CHECKOUT, i18nLabel: "AddCheckout", iconName: "checkout" },
] as const;

/** What the member can begin from anywhere. */
export function useQuickAddActions() {
  const permission = useAppStore((state) => state.evaluatedPermission);
  const mayAdd = (href: ROUTES) =>
    findPageLevel(ROUTE_METADATA[href].resourceType, permission) >= PERMISSION_LEVEL.EDIT;
  return QUICK_ADD_ACTIONS.filter(({ href }) => mayAdd(href));
}
