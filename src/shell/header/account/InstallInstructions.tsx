/*
 * Draws a drawer with three numbered steps for installing the dashboard by hand on an iOS device.
 * The caller owns the open flag.
 */
import { useTranslation } from "react-i18next";
import { HorizontalDivider } from "../../../design-system/layout/HorizontalDivider.tsx";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { usePwaInstall } from "../../updates/usePwaInstall.ts";
import styles from "./account.module.css";

export interface InstallInstructionsProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** For the devices on which only the person can install the dashboard as an app. */
export function InstallInstructions({ isOpen, setOpen }: InstallInstructionsProps) {
  const { t } = useTranslation();
  const { iosDevice } = usePwaInstall();
  // iPad is tested first and wins if both flags are set; with neither, the text speaks of iOS. On
  // an iPhone the second test gives "iPhone", which is handed to the translated sentence.
  const device = iosDevice.isIPad ? "iPad" : iosDevice.isIPhone ? "iPhone" : "iOS";
  // The list numbers the steps by their place in the array, so reordering the keys reorders the
  // instructions.
  return (
    <Drawer isOpen={isOpen} setOpen={setOpen} header={t("InstallInstructions")} drawerHeight={0.7}>
      <DrawerMobileContent>
        <Text $preset="pLarge">{t("IOSInstallInstructions", { device })}</Text>
        <HorizontalDivider />
        <ol className={styles.steps}>
          {(["IOSInstallStep1", "IOSInstallStep2", "IOSInstallStep3"] as const).map((step) => (
            <li key={step}>{t(step)}</li>
          ))}
        </ol>
      </DrawerMobileContent>
    </Drawer>
  );
}
