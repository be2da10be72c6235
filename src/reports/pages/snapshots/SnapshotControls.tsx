/*
 * Draws the controls of a snapshot report: the picker, the PDF download and a menu with the CSV
 * download. On a small screen the action and the PDF button are left out and the PDF moves into
 * the menu, so it is offered in one place at a time. Both downloads wait for the same test of
 * readiness.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import type { RecordsPdf } from "../../records/RecordsPdf.ts";
import { useRecordsPdf } from "../../widgets/pdf/useRecordsPdf.ts";
import { useCsvDownload } from "../../widgets/snapshots/useCsvDownload.ts";
import type { SnapshotReading } from "./SnapshotReading.ts";
import styles from "./snapshots.module.css";

export interface SnapshotControlsProps<Row> {
  reading: Pick<SnapshotReading, "state">;
  /** Chooses the snapshot. */
  picker?: ReactNode;
  /** Stands beside the download, on screens with room for it. */
  action?: ReactNode;
  columns: readonly ColumnDefinition<Row>[];
  rows: readonly Row[];
  /** What the files hold, if not all rows. */
  exportedRows?: readonly Row[];
  /** Rows still lack something that is being looked up. */
  isIncomplete?: boolean;
  /** Names the CSV file. */
  csvName: string;
  /**
   * A function rather than a finished document, so that a page need not work it out while drawing.
   */
  pdf: { fileName: string; describe: () => RecordsPdf };
}

export function SnapshotControls<Row>(props: SnapshotControlsProps<Row>) {
  // Only an undefined exportedRows falls back to rows. An empty list stays empty, which disables
  // the CSV.
  const { reading, picker, action, columns, rows, exportedRows = rows, csvName, pdf, isIncomplete } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const downloadCsv = useCsvDownload();
  // Called once for both the button and the menu item, so they share one busy flag.
  const { downloadPdf, isLoading } = useRecordsPdf(pdf.fileName, pdf.describe);
  // A snapshot that has been read while its rows are still being completed gives false here, so no
  // file is made with gaps in it.
  const isKnown = reading.state === "known" && !isIncomplete;
  return (
    <div className={styles.controls}>
      {picker && <div className={styles.picker}>{picker}</div>}
      {!isSmallScreen && (
        <>
          {action}
          <SolidButton $isLoading={isLoading} isDisabled={!isKnown} onPress={() => void downloadPdf()}>
            {t("DownloadPDF")}
          </SolidButton>
        </>
      )}
      <MoreMenu
        placement="bottom end"
        // Elsewhere the button beside it is busy.
        $isLoading={isSmallScreen && isLoading}
        items={[
          {
            id: "downloadPDF",
            i18nLabel: "DownloadPDF",
            iconName: "download",
            hidden: !isSmallScreen,
            disabled: !isKnown,
            loading: isLoading,
            onClick: () => void downloadPdf(),
          },
          {
            id: "downloadCSV",
            i18nLabel: "DownloadCSV",
            iconName: "download",
            disabled: !isKnown || exportedRows.length === 0,
            // Needs at least one row, unlike the PDF, which can be made of a known snapshot
            // without any.
            onClick: () =>
              void downloadCsv({ items: exportedRows, columnDefinitions: columns, tableId: csvName }),
          },
        ]}
      />
    </div>
  );
}
