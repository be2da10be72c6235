/*
 * Lays out the content of the devices popover: a heading, then the printer panel with the section
 * for a built-in Sunmi printer inside it. Closing is left to the owner of the popover, whose
 * onClose goes straight to the panel.
 */
import { useTranslation } from "react-i18next";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { DevicesPanel } from "../../../devices/widgets/printers/DevicesPanel.tsx";
import { SunmiDeviceSection } from "./SunmiDeviceSection.tsx";

export interface DevicesPopoverProps {
  onClose: () => void;
}

export function DevicesPopover({ onClose }: DevicesPopoverProps) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_150">
      <SectionHeader $preset="h4">{t("Devices")}</SectionHeader>
      <DevicesPanel warningId="device-api-not-supported" onClose={onClose}>
        <SunmiDeviceSection />
      </DevicesPanel>
    </Stack>
  );
}
