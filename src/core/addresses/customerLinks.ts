/*
 * Builds the addresses of a customer's details and of the credits and vouchers below them. The ids
 * go into the path through fillAddress, and whatever else a list link is given goes into the
 * query. A missing or empty id is replaced by a placeholder, so that its place in the path is
 * never blank.
 */
import { fillAddress } from "./fillAddress.ts";
import { ROUTES } from "./ROUTES.ts";
import { withQuery } from "./withQuery.ts";

export type RedeemablesType = "credits" | "vouchers";

/** Stands in an address where an id is missing. */
const NONE = "-";

export const buildCustomerDetailsLink = (customerId?: string) =>
  fillAddress(ROUTES.CUSTOMER_DETAILS, { id: customerId || NONE });

interface CustomerCreditsLink {
  customerId?: string;
  /** The list leaves out what the services may still send for a moment. */
  recentlyDeletedCustomerCreditId?: string;
}

/**
 * What is left after the customer's id becomes the query under its own name: "c1" gives
 * "?recentlyDeletedCustomerCreditId=c1", and an empty or missing value gives no query.
 */
export const buildCustomerCreditsLink = ({ customerId, ...query }: CustomerCreditsLink) =>
  withQuery(fillAddress(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS, { id: customerId || NONE }), query);

interface CustomerVouchersLink {
  customerId?: string;
  recentlyDeletedCustomerVoucherId?: string;
}

export const buildCustomerVouchersLink = ({ customerId, ...query }: CustomerVouchersLink) =>
  withQuery(fillAddress(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS, { id: customerId || NONE }), query);

interface CustomerRedeemableLink {
  redeemablesType: RedeemablesType;
  customerId?: string;
}

interface CustomerRedeemableDetailsLink extends CustomerRedeemableLink {
  creditId?: string;
  voucherId?: string;
}

export const buildCustomerRedeemableDetailsLink = (link: CustomerRedeemableDetailsLink) =>
  fillRedeemableDetails(link, NONE);

/** What stands for a missing id differs between links and breadcrumbs. */
export function fillRedeemableDetails(
  { redeemablesType, customerId, creditId, voucherId }: CustomerRedeemableDetailsLink,
  missing: string,
): string {
  // An empty id counts as missing too, which ?? would let through.
  const id = customerId || missing;
  // The id of the other kind is ignored: a voucherId given with "credits" does not reach the
  // address.
  return redeemablesType === "credits"
    ? fillAddress(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_DETAILS, { id, creditId: creditId || missing })
    : fillAddress(ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_DETAILS, {
        id,
        voucherId: voucherId || missing,
      });
}

export const buildCustomerRedeemableCreateLink = ({ redeemablesType, customerId }: CustomerRedeemableLink) =>
  fillAddress(
    redeemablesType === "credits"
      ? ROUTES.CUSTOMER_DETAILS_REDEEMABLES_CREDITS_CREATE
      : ROUTES.CUSTOMER_DETAILS_REDEEMABLES_VOUCHERS_CREATE,
    { id: customerId || NONE },
  );
