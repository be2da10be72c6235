/*
 * Builds the trail from the payments list to one payment, from the id alone, so no loaded payment
 * is needed.
 */
import type { TFunction } from "i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";

export const buildPaymentBreadcrumbs = (t: TFunction, id: string) => [
  { label: t("Payments"), href: ROUTES.PAYMENTS },
  { label: formatPaymentId(id), href: buildPaymentDetailsLink({ id }) },
];
