/*
 * Shows a warning for as long as useOfflineState says so; the member cannot dismiss it.
 */
import { useTranslation } from "react-i18next";
import { PageBanner } from "../../design-system/toasts/PageBanner.tsx";
import { useOfflineState } from "./useOfflineState.ts";

export function OfflineBanner() {
  const { t } = useTranslation();
  return (
    <PageBanner
      isVisible={useOfflineState()}
      color="warning"
      dismissable={false}
      description={t("YouAreOffline")}
    />
  );
}
