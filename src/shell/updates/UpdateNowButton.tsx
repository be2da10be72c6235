/*
 * Draws a button that starts the update and shows itself as loading until performUpdate settles.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton, type SolidButtonProps } from "../../design-system/buttons/SolidButton.tsx";
import { useAppUpdate } from "./useAppUpdate.ts";

export type UpdateNowButtonProps = Pick<SolidButtonProps, "$size">;

/** Shows while there is a newer version. */
export function UpdateNowButton({ $size }: UpdateNowButtonProps) {
  const { t } = useTranslation();
  const { updateAvailable, performUpdate } = useAppUpdate();
  const [isBusy, setIsBusy] = useState(false);
  // Stands below the hooks, since React needs them called in the same order on every render.
  if (!updateAvailable) return null;
  return (
    <SolidButton
      $size={$size}
      $color="warning"
      $isLoading={isBusy}
      iconName="update"
      onPress={() => {
        // Set before the call, and taken back after success and failure alike, so the button does
        // not stay loading.
        setIsBusy(true);
        void performUpdate().finally(() => setIsBusy(false));
      }}
    >
      {t("UpdateNow")}
    </SolidButton>
  );
}
