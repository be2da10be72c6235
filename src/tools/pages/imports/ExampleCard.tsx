/*
 * Shows a format's example rows in a small table and offers the same rows as a CSV download. One
 * set of column definitions serves both: the header and cell are for the screen, the `meta` export
 * fields for the file. The screen header is translated while `exportHeader` is the raw column key,
 * so the export headings do not change with the user's language.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { exportTableToCsv } from "../../../design-system/collection/logic/exportTableToCsv.ts";
import { StaticTable } from "../../../design-system/collection/simple/StaticTable.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import type { ExampleRow, MigrationFormat } from "../../records/imports/describeFormats.ts";

/** Three rows as the file has them, to look at and to begin one's own file with. */
export function ExampleCard({ format: { example } }: { format: MigrationFormat }) {
  const { t } = useTranslation();
  const { columns, rows, csvFilename } = example;
  // `minSize` falls back to 160 for columns that set none, and sorting is off.
  const definitions = useMemo(
    () =>
      columns.map(
        ({ key, headerKey, iconName, minSize = 160 }): ColumnDefinition<ExampleRow> => ({
          id: key,
          header: t(headerKey),
          minSize,
          enableSorting: false,
          // `??` replaces only null and undefined, so a 0 is shown as "0" and a missing value as
          // an empty cell.
          cell: ({ item }) => String(item[key] ?? ""),
          meta: {
            headerIconName: iconName,
            exportHeader: key,
            exportCell: (row) => row[key] ?? "",
          },
        }),
      ),
    [columns, t],
  );
  const download = () =>
    exportTableToCsv({ items: rows, columnDefinitions: definitions, tableId: csvFilename });
  return (
    <Card
      header={
        <SectionHeader
          $preset="h4"
          iconName="table"
          actions={
            <Button $size="small" onPress={() => void download()}>
              {t("DownloadExample")}
            </Button>
          }
        >
          {t("Example")}
        </SectionHeader>
      }
    >
      <StaticTable columns={definitions} data={rows} getItemKey={(row) => Object.values(row).join("|")} />
    </Card>
  );
}
