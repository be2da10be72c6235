/*
 * Shows a titled section with an add button, an error line and a row for each saved printer. All
 * state comes from the `printers` object, and presses go back to its handlers, so nothing is kept
 * here. Editing is passed up to the parent through `onEdit`.
 */
import { useTranslation } from "react-i18next";
import type { PrinterProfile } from "../../../core/device/PrinterProfile.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { Printers } from "../../records/Printers.ts";
import { PrinterDeviceRow } from "./PrinterDeviceRow.tsx";
import { describePrinterError, namePrinter, PRINTER_TEXTS } from "./printerTexts.ts";

export interface PrinterDeviceListProps {
  printers: Printers;
  onEdit: (profile: PrinterProfile) => void;
}

/** The saved printers of one kind. A press on a row connects or disconnects. */
export function PrinterDeviceList({ printers, onEdit }: PrinterDeviceListProps) {
  const { t } = useTranslation();
  // `connecting` tells that a connection is under way, and `connectingDeviceId` which saved
  // printer it is for. Without an id it is a newly requested device, and the add button then reads
  // "Connecting". While a saved printer connects, the button spins but keeps the text "Add". In
  // both cases a press on it does nothing.
  const { kind, isApiSupported, connecting, connectingDeviceId, connectedId } = printers;
  const title = t(PRINTER_TEXTS[kind].title);
  // Undefined when there is no error, which leaves the alert out.
  const errorText = describePrinterError(t, printers);
  return (
    <section aria-label={title}>
      <SectionHeader
        $preset="h5"
        actions={
          <IconButton
            extraTouchPadding
            $size="small"
            iconName="plus"
            isDisabled={!isApiSupported}
            $isLoading={connecting}
            onPress={() => connecting || void printers.handleRequestDevice()}
          >
            {t(connecting && !connectingDeviceId ? "Connecting" : "Add")}
          </IconButton>
        }
      >
        {title}
      </SectionHeader>
      {errorText && (
        <Text role="alert" $preset="pSmall" $colorTheme="danger">
          {errorText}
        </Text>
      )}
      {printers.savedDevices.map((profile) => (
        <PrinterDeviceRow
          key={profile.id}
          label={namePrinter(t, profile)}
          isConnected={profile.id === connectedId}
          isConnecting={profile.id === connectingDeviceId}
          onToggle={() => void printers.handleDeviceToggled(profile)}
          onEdit={() => onEdit(profile)}
        />
      ))}
    </section>
  );
}
