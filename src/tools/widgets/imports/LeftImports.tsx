import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { sleep } from "../../../core/values/sleep.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { useLastingToast } from "../../../shell/frame/useLastingToast.ts";
import { createMigrationUpload } from "../../records/imports/createMigrationUpload.ts";
import { refreshImported } from "../../records/imports/migrationSupport.ts";
import { type StartedImport, takeLeftImports } from "../../records/imports/startedImports.ts";
import { useTellImportEnd } from "./useTellImportEnd.ts";

/** An import that ends sooner needs no other message than that of its end. */
const SOON_MS = 1000;

/** Follows the imports that were under way when the page was loaded anew, so that nobody makes them again. */
export function LeftImports() {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const queryClient = useQueryClient();
  const tell = useLastingToast();
  const tellEnd = useTellImportEnd();
  const follow = useStableCallback(async (started: StartedImport) => {
    const upload = createMigrationUpload(() => ({
      ...started,
      competitor: "",
      refreshLists: () => refreshImported(queryClient, started),
      ...tellEnd(started.dataType),
    }));
    const end = upload.resume(started).then(() => true);
    if (await Promise.race([end, sleep(SOON_MS)])) return;
    tell({ title: t("Processing"), children: t("ProcessingYourData") });
  });
  useEffect(() => {
    for (const started of takeLeftImports(businessId)) void follow(started);
  }, [businessId, follow]);
  return null;
}
