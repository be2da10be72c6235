/*
 * First step of the import: offers the enabled source systems as tiles. The id of a system goes
 * into its link, and the next page reads it back from the address as `competitor`.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationCompetitorLink } from "../../../core/addresses/recordLinks.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { getEnabledMigrationSources } from "../../records/imports/migrationSupport.ts";
import { ImportPageFrame } from "./ImportPageFrame.tsx";
import { ImportTiles } from "./ImportTiles.tsx";

/** Where do the records come from? */
export function ImportSourcesPage() {
  const { t } = useTranslation();
  // No `trail` is passed, since this is the page the shared breadcrumbs already end with. System
  // names are shown as they are; only their descriptions are translated.
  return (
    <ImportPageFrame
      href={ROUTES.TOOLS_DATA_MIGRATION}
      title={t("DataMigration")}
      description={t("SelectSystemToMigrateFrom")}
    >
      <ImportTiles
        tiles={getEnabledMigrationSources().map(({ id, name, logo, descriptionKey }) => ({
          mark: logo,
          name,
          description: t(descriptionKey),
          href: buildDataMigrationCompetitorLink(id),
        }))}
      />
      <Text $preset="subtitle">{t("DataMigrationDisclaimer")}</Text>
    </ImportPageFrame>
  );
}
