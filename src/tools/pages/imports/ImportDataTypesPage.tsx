/*
 * Second step of the import: lists the data types offered for the system named in the address,
 * each tile leading to its upload page. The `competitor` parameter drives everything here, from
 * the display name and the breadcrumb to the tiles and their links.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import {
  buildDataMigrationCompetitorLink,
  buildDataMigrationUploadLink,
} from "../../../core/addresses/recordLinks.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { getMigrationDataTypesOf, getMigrationSourceName } from "../../records/imports/migrationSupport.ts";
import { ImportPageFrame } from "./ImportPageFrame.tsx";
import { ImportTiles } from "./ImportTiles.tsx";

/** What is to be brought over from that system? */
export function ImportDataTypesPage() {
  const { t } = useTranslation();
  const { competitor } = useParams();
  // The router types the parameter as optional; stopping here lets the code below treat it as a
  // string.
  if (!competitor) return null;
  // The readable name is for titles and texts only; links are built from the raw `competitor`
  // value.
  const system = getMigrationSourceName(competitor);
  return (
    <ImportPageFrame
      href={ROUTES.TOOLS_DATA_MIGRATION_COMPETITOR}
      title={t("MigrateFromSystem", { system })}
      description={t("SelectDataTypesToImport")}
      trail={[{ label: system, href: buildDataMigrationCompetitorLink(competitor) }]}
    >
      <ImportTiles
        tiles={getMigrationDataTypesOf(competitor).map(({ id, icon, nameKey, descriptionKey }) => ({
          mark: icon,
          name: t(nameKey),
          description: t(descriptionKey),
          href: buildDataMigrationUploadLink(competitor, id),
        }))}
      />
      <Text $preset="pSmall">{t("DataMigrationInstructions", { system })}</Text>
    </ImportPageFrame>
  );
}
