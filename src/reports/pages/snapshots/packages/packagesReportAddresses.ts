/*
 * Builds the links and breadcrumbs of the packages' pages, the trail of one package being that of
 * the summary with one more step.
 */
import type { TFunction } from "i18next";
import { fillAddress } from "../../../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";

/**
 * Fills the id's place in the address when it is undefined or empty, so that place is not left
 * blank.
 */
const NONE = "-";

export const buildPackageReportDetailsLink = (packageId: string | undefined) =>
  fillAddress(ROUTES.REPORTS_PACKAGES_ID, { packageId: packageId || NONE });

export const buildPackagesSummaryBreadcrumbs = (t: TFunction) => [
  { label: t("Reports"), href: ROUTES.REPORTS },
  { label: t("Packages"), href: ROUTES.REPORTS_PACKAGES },
];

export const buildPackageDetailsBreadcrumbs = (
  t: TFunction,
  { packageId, name }: { packageId: string | undefined; name: string },
) => [...buildPackagesSummaryBreadcrumbs(t), { label: name, href: buildPackageReportDetailsLink(packageId) }];
