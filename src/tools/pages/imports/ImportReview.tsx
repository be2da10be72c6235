/*
 * Shows the outcome of validation and asks whether to go on. A summary banner comes first, then
 * the skipped rows with their reasons, then the warnings, and last the two buttons. Nothing is
 * decided here: both choices are callbacks of the parent.
 */
import { useTranslation } from "react-i18next";
import type { MigrationValidationResult } from "../../../../contracts/services/ImportCalls.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { ImportBanner } from "./ImportBanner.tsx";
import styles from "./ImportPanel.module.css";

/**
 * Caps the skipped rows that are listed, so that a bad file does not flood the page. With 23
 * skipped rows, 20 are listed and a last line counts the other 23 - 20 = 3; with exactly 20 that
 * line is absent.
 */
const MOST_LINES = 20;

interface ImportReviewProps {
  result: MigrationValidationResult;
  onConfirm(): void;
  onCancel(): void;
}

/** What would come of the file, before anything is imported. */
export function ImportReview({ result, onConfirm, onCancel }: ImportReviewProps) {
  const { t } = useTranslation();
  // For a file with two rows of which one names an unknown service, `validRecords` is 1,
  // `totalRows` is 2 and `skippedRows` has one item: the banner turns to warning, but the import
  // can still be confirmed. With no valid record the confirm button is disabled and only
  // cancelling is left.
  const { validRecords, totalRows, skippedRows, warnings } = result;
  return (
    <>
      <ImportBanner color={skippedRows.length > 0 ? "warning" : "success"} title={t("ValidationComplete")}>
        {t("ValidationSummary", { valid: validRecords, total: totalRows })}
      </ImportBanner>
      {skippedRows.length > 0 && (
        <Card
          header={
            <SectionHeader $preset="h4">
              {t("RowsWillBeSkipped", { count: skippedRows.length })}
            </SectionHeader>
          }
        >
          <Stack $size="S_100">
            {skippedRows.slice(0, MOST_LINES).map(({ rowIndex, reason }) => (
              <Text key={rowIndex} $preset="pSmall">
                {t("RowSkippedDetail", { row: rowIndex, reason })}
              </Text>
            ))}
            {skippedRows.length > MOST_LINES && (
              <Text $preset="pSmall">
                {t("AndMoreSkippedRows", { count: skippedRows.length - MOST_LINES })}
              </Text>
            )}
          </Stack>
        </Card>
      )}
      {warnings.length > 0 && (
        <ImportBanner color="warning" title={t("Warnings")}>
          {warnings.map((warning) => (
            <div key={warning}>{warning}</div>
          ))}
        </ImportBanner>
      )}
      <div className={styles.actions}>
        <Button onPress={onCancel}>{t("Cancel")}</Button>
        <SolidButton isDisabled={validRecords === 0} onPress={onConfirm}>
          {t("ConfirmImport", { count: validRecords })}
        </SolidButton>
      </div>
    </>
  );
}
