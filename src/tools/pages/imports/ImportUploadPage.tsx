import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { MigrationJobStatus } from "../../../../contracts/services/ImportCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import {
  buildDataMigrationCompetitorLink,
  buildDataMigrationUploadLink,
} from "../../../core/addresses/recordLinks.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { useLastingToast } from "../../../shell/frame/useLastingToast.ts";
import {
  getMigrationDataTypesOf,
  getMigrationSourceName,
  isMigrationDataTypeSupported,
} from "../../records/imports/migrationSupport.ts";
import { describeImportResult } from "./describeImportResult.tsx";
import { ImportPageFrame } from "./ImportPageFrame.tsx";
import { ImportPanel, type ImportPanelProps } from "./ImportPanel.tsx";
import { TargetBranchPanel } from "./TargetBranchPanel.tsx";

/** Takes a file of one kind of records from one system. */
export function ImportUploadPage() {
  const { t } = useTranslation();
  const { competitor, dataType } = useParams();
  const businessId = useAppContext().business?.businessId;
  const tellEnd = useTellEnd();
  if (!competitor || !dataType || !businessId) return null;
  const system = getMigrationSourceName(competitor);
  const nameKey = getMigrationDataTypesOf(competitor).find(({ id }) => id === dataType)?.nameKey;
  const name = nameKey ? t(nameKey) : dataType;
  const panel: ImportPanelProps = { businessId, competitor, dataType, ...tellEnd(dataType) };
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

/** The messages of the whole shell are there when the page is gone. What went wrong then stays until it is closed. */
function useTellEnd() {
  const { t } = useTranslation();
  const tell = useLastingToast();
  return (dataType: string) => ({
    onSuccess(status: MigrationJobStatus, isSeen: boolean) {
      const result = describeImportResult(t, status, dataType);
      tell(isSeen || result.color === "success" ? result : { variant: "banner", ...result });
    },
    onUnseenFailure: (error: string) =>
      tell({ variant: "banner", color: "danger", title: t("MigrationFailed"), children: error }),
  });
}
