/*
 * Draws a note about the built-in printer of a Sunmi device, and nothing on other devices. What it
 * knows comes from useSunmiAvailability.
 */
import { useTranslation } from "react-i18next";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./controls.module.css";
import { useSunmiAvailability } from "./useSunmiAvailability.ts";

/** Tells whoever sets up printers that this device brings its own. */
export function SunmiDeviceSection() {
  const { t } = useTranslation();
  const { available, formFactor } = useSunmiAvailability();
  // The hook gives available as false in a browser, while the question is open and after it
  // failed, so all three end here.
  if (!available) return null;
  // Any form factor other than "handheld", a missing one included, is named as the desktop
  // printer.
  return (
    <section>
      <SectionHeader $preset="h5">{t("SunmiBuiltInDevices")}</SectionHeader>
      <div className={styles.device}>
        <Icon iconName="thermalPrinter" size="small" />
        <Text>{t(formFactor === "handheld" ? "SunmiHandheldPrinter" : "SunmiDesktopPrinter")}</Text>
        <Text $preset="subtitle" className={styles.state}>
          {t("Detected")}
        </Text>
      </div>
    </section>
  );
}
