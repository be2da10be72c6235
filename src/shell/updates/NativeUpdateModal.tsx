/*
 * Shows a dialog while there is a newer version and passes the press of its button on to
 * performUpdate. What is known of versions comes from useAppUpdate; the component itself remembers
 * only whether the dialog was dismissed, and a required update overrules that.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { isIOS } from "../../core/device/platformInfo.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { MobilePaddingDialog } from "../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { SectionHeader } from "../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useAppUpdate } from "./useAppUpdate.ts";

/** Leads people of the phone app to its store. A version that is too old offers no way around it. */
export function NativeUpdateModal() {
  const { t } = useTranslation();
  const { updateAvailable, updateRequired, currentVersion, latestVersion, performUpdate } = useAppUpdate();
  // Lives as long as the component is mounted, so a dismissed dialog can come back after a new
  // start.
  const [isDismissed, setIsDismissed] = useState(false);
  // Appears only in the text of an optional update.
  const storeName = isIOS() ? "App Store" : "Play Store";

  // An optional update that was dismissed gives true && (false || false), so the dialog closes. If
  // it is required, the same dismissal gives true && (true || false) and it stays open. Closing
  // hands false to setOpen, which stores the dismissal as true.
  return (
    <Overlay
      isOpen={updateAvailable && (updateRequired || !isDismissed)}
      setOpen={(isOpen) => setIsDismissed(!isOpen)}
      drawerHeight={0.5}
      isDismissable={!updateRequired}
      aria-label={t(updateRequired ? "UpdateRequired" : "UpdateAvailable")}
    >
      <MobilePaddingDialog>
        <Stack>
          <SectionHeader
            $preset="h4"
            description={updateRequired ? t("UpdateRequiredDesc") : t("UpdateAvailableDesc", { storeName })}
          >
            {t(updateRequired ? "UpdateRequired" : "UpdateAvailable")}
          </SectionHeader>
          <div>
            <Text $preset="pSmall" $colorTheme="neutral">
              {t("CurrentVersion")}: {currentVersion}
            </Text>
            <Text $preset="pSmall" $colorTheme="neutral">
              {t("LatestVersion")}: {latestVersion}
            </Text>
          </div>
          <SolidButton $color="brand" onPress={() => void performUpdate()}>
            {t("UpdateNow")}
          </SolidButton>
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
