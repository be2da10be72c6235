// The way back from a customer's pages.
import type { TFunction } from "i18next";
import { fillRedeemableDetails, type RedeemablesType } from "../../core/addresses/customerLinks.ts";
import { fillAddress } from "../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

export interface Breadcrumb {
  label: string;
  href: string;
}

interface CustomerTrail {
  t: TFunction;
  /** The customer's id. */
  id?: string;
  reference?: string;
  name?: string;
}

interface RedeemablesTrail extends CustomerTrail {
  redeemablesType: RedeemablesType;
}

interface RedeemableDetailsTrail extends RedeemablesTrail {
  /** The customer's record of the credit, or of the voucher. */
  creditId?: string;
  voucherId?: string;
}

/**
 * The label falls back with ||, so an empty name counts as missing too: name "" and reference "R7"
 * give "R7", and "-" appears when name, reference and id are all empty.
 */
export const buildCustomerBreadcrumbs = ({ t, id = "", reference, name }: CustomerTrail): Breadcrumb[] => [
  { label: t("Customers"), href: ROUTES.CUSTOMERS },
  { label: name || reference || id || "-", href: fillAddress(ROUTES.CUSTOMER_DETAILS, { id }) },
];

/**
 * Each deeper trail spreads the one above it, so a crumb changed in the customer's trail changes
 * here and in the details and create trails as well.
 */
export function buildCustomerRedeemablesBreadcrumbs(trail: RedeemablesTrail): Breadcrumb[] {
  const { t, id = "", redeemablesType } = trail;
  // Label and address are picked as a pair so that they can't disagree. Whatever isn't "credits"
  // gets the vouchers' pair.
  const [label, address] =
    redeemablesType === "credits"
      ? [t("Credits"), ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS]
      : [t("Vouchers"), ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS];
  return [...buildCustomerBreadcrumbs(trail), { label, href: fillAddress(address, { id }) }];
}

export const buildCustomerRedeemableDetailsBreadcrumbs = (trail: RedeemableDetailsTrail): Breadcrumb[] => [
  ...buildCustomerRedeemablesBreadcrumbs(trail),
  { label: trail.creditId || "-", href: fillRedeemableDetails({ ...trail, customerId: trail.id }, "") },
];

/**
 * The last crumb stands for the page itself, so its "#" leads to no other page.
 */
export const buildCustomerRedeemableCreateBreadcrumbs = (trail: RedeemablesTrail): Breadcrumb[] => [
  ...buildCustomerRedeemablesBreadcrumbs(trail),
  { label: trail.t("Create"), href: "#" },
];
