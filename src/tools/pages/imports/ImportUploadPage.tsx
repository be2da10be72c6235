/*
 * Draws the upload page for the system and the kind of records named in the address. The address
 * and the session give the ids, the migration lookups turn them into names, and one set of props
 * is made for whichever panel fits. A pair that is not supported keeps the frame and its trail but
 * gets an empty state where the panel would be.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import {
  buildDataMigrationCompetitorLink,
  buildDataMigrationUploadLink,
} from "../../../core/addresses/recordLinks.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import {
  findMigrationDataType,
  getMigrationSourceName,
  isMigrationDataTypeSupported,
} from "../../records/imports/migrationSupport.ts";
import { useTellImportEnd } from "../../widgets/imports/useTellImportEnd.ts";
import { ImportPageFrame } from "./ImportPageFrame.tsx";
import { ImportPanel, type ImportPanelProps } from "./ImportPanel.tsx";
import { TargetBranchPanel } from "./TargetBranchPanel.tsx";

/** Takes a file of one kind of records from one system. */
export function ImportUploadPage() {
  const { t } = useTranslation();
  const { competitor, dataType } = useParams();
  const businessId = useAppContext().business?.businessId;
  const tellEnd = useTellImportEnd();
  // All hooks stand above this return, since React needs the same ones in the same order at every
  // render.
  if (!competitor || !dataType || !businessId) return null;
  const system = getMigrationSourceName(competitor);
  // A kind that the lookup does not know has no `nameKey`, and then the part of the address itself
  // serves as the name.
  const nameKey = findMigrationDataType(dataType)?.nameKey;
  const name = nameKey ? t(nameKey) : dataType;
  const panel: ImportPanelProps = { businessId, competitor, dataType, ...tellEnd(dataType) };
  // Both panels take the same props, so the key and the spread below work for either. Only
  // appointments go through the choice of a branch first.
  const Panel = dataType === "appointments" ? TargetBranchPanel : ImportPanel;
  return (
    <ImportPageFrame
      href={ROUTES.TOOLS_DATA_MIGRATION_UPLOAD}
      title={t("ImportDataType", { dataType: name })}
      description={t("ImportYourDataFromSystem", { system })}
      trail={[
        { label: system, href: buildDataMigrationCompetitorLink(competitor) },
        { label: name, href: buildDataMigrationUploadLink(competitor, dataType) },
      ]}
    >
      {isMigrationDataTypeSupported(competitor, dataType) ? (
        // Another address is another import.
        <Panel key={[businessId, competitor, dataType].join()} {...panel} />
      ) : (
        <EmptyState title={t("ComingSoon")}>
          {t("ThisImportTypeIsNotYetAvailable", { dataType: name })}
        </EmptyState>
      )}
    </ImportPageFrame>
  );
}
