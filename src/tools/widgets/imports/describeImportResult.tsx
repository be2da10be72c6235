/*
 * Turns the status of an import job into a colour, a title and content that a message can show.
 * The counts come from the step of the given data type, and the text adds skipped rows, a
 * remainder note and a link where they apply.
 */
import type { TFunction } from "i18next";
import type { MigrationJobStatus } from "../../../../contracts/services/ImportCalls.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { findMigrationDataType } from "../../records/imports/migrationSupport.ts";

/** What has become of an import, for its page and for whoever has left that. */
export function describeImportResult(t: TFunction, { steps, summary }: MigrationJobStatus, dataType: string) {
  const step = steps?.find((candidate) => candidate.dataType === dataType);
  const { recordsTotal = 0, recordsFailed = 0, recordsSkipped = 0 } = step ?? {};
  // The step's own count wins, even when it is 0; the summary's total, which is not tied to this
  // data type, only fills in for a missing one.
  const successful = step?.recordsSuccessful ?? summary?.totalSuccessful ?? 0;
  // Skipped rows do not count as failures: 10 successful and 3 skipped is still a success, with a
  // line about the 3.
  const isPartial = recordsFailed > 0;
  const { page, i18nRemainder } = findMigrationDataType(dataType) ?? {};
  return {
    color: isPartial ? "warning" : "success",
    title: t(isPartial ? "PartiallyCompleted" : "Success"),
    children: (
      <>
        <div>
          {isPartial
            ? t("PartialImportSuccess", { successful, total: recordsTotal, failed: recordsFailed })
            : t("DataImportedSuccessfully", { count: successful })}
        </div>
        {recordsSkipped > 0 && <div>{t("RowsSkipped", { count: recordsSkipped })}</div>}
        {i18nRemainder && successful > 0 && <div>{t(i18nRemainder)}</div>}
        {page && (
          <Link inline href={page.href}>
            {t("GoToPagee", { page: t(page.i18nLabel) })}
          </Link>
        )}
      </>
    ),
  } as const;
}
