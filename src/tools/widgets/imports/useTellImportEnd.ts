import { useTranslation } from "react-i18next";
import type { MigrationJobStatus } from "../../../../contracts/services/ImportCalls.ts";
import { useLastingToast } from "../../../shell/frame/useLastingToast.ts";
import { describeImportResult } from "./describeImportResult.tsx";

/** The messages of the whole shell are there when the page is gone. What went wrong then stays until it is closed. */
export function useTellImportEnd() {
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
