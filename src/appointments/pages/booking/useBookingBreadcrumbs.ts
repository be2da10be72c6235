import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { type Referrer, useReferrer } from "../../../core/addresses/referrer.ts";

/** From the page that led here, or from the appointments, to this one. */
export function useBookingBreadcrumbs(here: Referrer): Referrer[] {
  const { t } = useTranslation();
  return [useReferrer() ?? { label: t("Appointment"), href: ROUTES.APPOINTMENTS }, here];
}
