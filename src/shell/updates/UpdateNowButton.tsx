import { useState } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { useAppUpdate } from "./useAppUpdate.ts";

/** Shows while there is a newer version. */
export function UpdateNowButton() {
  const { t } = useTranslation();
  const { updateAvailable, performUpdate } = useAppUpdate();
  const [isBusy, setIsBusy] = useState(false);
  if (!updateAvailable) return null;
  return (
    <SolidButton
      $color="warning"
      $expand
      $isLoading={isBusy}
      iconName="update"
      onPress={() => {
        setIsBusy(true);
        void performUpdate().finally(() => setIsBusy(false));
      }}
    >
      {t("UpdateNow")}
    </SolidButton>
  );
}
