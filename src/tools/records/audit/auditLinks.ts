// Where the record of an entry can be seen.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { AuditEntry } from "../../../../contracts/records/AuditEntry.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { getBranchSettingsLink } from "../../../core/addresses/branchSettingsLinks.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import {
  buildPaymentDetailsLink,
  buildQuotationDetailsLink,
  buildTeamDetailsLink,
} from "../../../core/addresses/recordLinks.ts";

/** "customer.note.add" is about a note of a customer. */
const PARTS_OF_OTHERS: readonly [beginning: string, resourceType: string][] = [
  ["customer.note.", "customer_note"],
  ["customer.voucher.", "customer_voucher"],
  ["customer.credit.", "customer_credit"],
  ["settings.notification.", "notification_settings"],
];

/**
 * Looks for a longer beginning first and otherwise takes the part before the first dot.
 * "customer.note.add" gives "customer_note", "customer.update" gives "customer", and an empty or
 * missing key gives an empty type, for which `LINKS` has no entry.
 */
export function getAuditResourceType(actionKey = ""): string {
  // The beginnings end in a dot, so "customer.notes" would not pass for a note. Without a match
  // the empty array leaves `part` undefined.
  const [, part] = PARTS_OF_OTHERS.find(([beginning]) => actionKey.startsWith(beginning)) ?? [];
  return part ?? actionKey.split(".")[0] ?? "";
}

/**
 * The type is fixed when the table below is built, and the id follows when a link is asked for.
 */
const toItem = (type: CATALOGUE_TYPE) => (id: string) => buildCatalogueDetailsLink({ type, id });
const toAppointment = (id: string) => buildAppointmentDetailsLink({ id });

/** A cart has no page of its own. */
const LINKS: Partial<Record<string, (id: string) => string>> = {
  service: toItem(CATALOGUE_TYPE.SERVICE),
  product: toItem(CATALOGUE_TYPE.PRODUCT),
  package: toItem(CATALOGUE_TYPE.PACKAGE),
  discount: toItem(CATALOGUE_TYPE.DISCOUNT),
  voucher: toItem(CATALOGUE_TYPE.VOUCHER),
  reward_program: toItem(CATALOGUE_TYPE.REWARD_PROGRAM),
  commission_pattern: toItem(CATALOGUE_TYPE.COMMISSION_PATTERN),
  customer: buildCustomerDetailsLink,
  customer_note: buildCustomerDetailsLink,
  customer_voucher: buildCustomerDetailsLink,
  customer_credit: buildCustomerDetailsLink,
  // These builders take an object, unlike `buildCustomerDetailsLink`, which takes the id itself
  // and can stand in the table as it is.
  payment: (id) => buildPaymentDetailsLink({ id }),
  quotation: (id) => buildQuotationDetailsLink({ id }),
  booking: toAppointment,
  blocker: toAppointment,
  user: (id) => buildTeamDetailsLink({ id }),
  // Here and for templates the id of the entry is used as that of a branch: a template entry with
  // the id "bangsar" opens the message templates of that branch.
  branch: (id) => getBranchSettingsLink("branchDetails", id),
  template: (id) => getBranchSettingsLink("messageTemplate", id),
  // This page and the next are the same for every id, yet `buildAuditResourceLink` still gives no
  // link when the entry has none.
  notification_settings: () => ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS,
  business: () => ROUTES.SETTINGS_BUSINESS_GENERAL,
};

/**
 * Gives `undefined` when the entry has no id or its type has no page. "cart.update" with the id
 * "k1" becomes the type "cart", which is not in the table, so callers have to be ready to show
 * plain text.
 */
export const buildAuditResourceLink = ({ actionKey, resourceId }: AuditEntry): string | undefined =>
  resourceId ? LINKS[getAuditResourceType(actionKey)]?.(resourceId) : undefined;
