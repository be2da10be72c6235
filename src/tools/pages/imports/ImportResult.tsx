/*
 * Sums up one finished import step in a banner: full or partial success, the number of skipped
 * rows, and a link to the list where the records now are. Failed rows alone decide between the two
 * outcomes.
 */
import { useTranslation } from "react-i18next";
import type { MigrationStep } from "../../../../contracts/services/ImportCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import type { MigrationDataTypeId } from "../../records/imports/MIGRATION_DATA_TYPES.ts";
import { ImportBanner } from "./ImportBanner.tsx";

/** Where the imported records stand, and what that page is called. */
const LISTS: Partial<Record<MigrationDataTypeId, { href: ROUTES; i18nLabel: string }>> = {
  customers: { href: ROUTES.CUSTOMERS_LIST, i18nLabel: "Customers" },
  services: { href: ROUTES.CATALOGUES_SERVICES, i18nLabel: "Services" },
  products: { href: ROUTES.CATALOGUES_PRODUCTS, i18nLabel: "Products" },
  packages: { href: ROUTES.CATALOGUES_PACKAGES, i18nLabel: "Packages" },
  discounts: { href: ROUTES.CATALOGUES_DISCOUNTS, i18nLabel: "Discounts" },
  customerBalances: { href: ROUTES.CUSTOMERS_LIST, i18nLabel: "Customers" },
  customerRedeemableCredits: { href: ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES, i18nLabel: "Redeemables" },
};

export function ImportResult({ step }: { step: MigrationStep }) {
  const { t } = useTranslation();
  // Counts missing from the step are taken as 0, so the comparisons below work and no text shows
  // an undefined number.
  const { recordsTotal = 0, recordsSuccessful = 0, recordsFailed = 0, recordsSkipped = 0 } = step;
  // Skipped rows do not make an import partial. With 10 rows, 9 successful and 1 skipped, the
  // banner is a success with an extra line; with 7 successful, 2 failed and 1 skipped it is a
  // warning.
  const isPartial = recordsFailed > 0;
  // The Map accepts any string as key and finds only the entries of `LISTS`. A type without one,
  // such as appointments, gives undefined and the banner has no link.
  const list = new Map(Object.entries(LISTS)).get(step.dataType);
  return (
    <ImportBanner
      color={isPartial ? "warning" : "success"}
      title={isPartial ? t("PartiallyCompleted") : t("Success")}
    >
      <div>
        {isPartial
          ? t("PartialImportSuccess", {
              successful: recordsSuccessful,
              total: recordsTotal,
              failed: recordsFailed,
            })
          : t("DataImportedSuccessfully", { count: recordsSuccessful })}
      </div>
      {recordsSkipped > 0 && <div>{t("RowsSkipped", { count: recordsSkipped })}</div>}
      {list && (
        <Link inline href={list.href}>
          {t("GoToPagee", { page: t(list.i18nLabel) })}
        </Link>
      )}
    </ImportBanner>
  );
}
