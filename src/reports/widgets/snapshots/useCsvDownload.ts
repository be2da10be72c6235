import { useTranslation } from "react-i18next";
import { logger } from "../../../core/logging/logger.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { exportTableToCsv } from "../../../design-system/collection/logic/exportTableToCsv.ts";
import type { TableColumn } from "../../../design-system/collection/logic/TableColumn.ts";

interface CsvFile<Row> {
  items: readonly Row[];
  columnDefinitions: readonly TableColumn<Row>[];
  /** Names the file. */
  tableId: string;
}

/** Hands over a table as a CSV file. It never rejects: a failure is told in a toast. */
export function useCsvDownload() {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return async <Row>(file: CsvFile<Row>): Promise<void> => {
    try {
      await exportTableToCsv(file);
    } catch (failure) {
      logger.error("CSV download failed", failure, { tags: { fileName: file.tableId } });
      addToast({
        toastId: "csv-failed",
        color: "danger",
        title: t("FileNotMade"),
        children: t("CheckConnectionAndRetry"),
      });
    }
  };
}
