/*
 * Draws the saved printers of one kind as a card, with a button that asks for a new device. State
 * and actions both come from `printers`; each row works out its own flags by comparing its id with
 * `connectedId` and `connectingDeviceId`. Editing is left to the caller through `onEdit`.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { Card } from "../../design-system/cards/Card.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import type { PrinterDeviceListProps } from "../widgets/printers/PrinterDeviceList.tsx";
import { PRINTER_TEXTS } from "../widgets/printers/printerTexts.ts";
import styles from "./devices.module.css";
import { PrinterDeviceCard } from "./PrinterDeviceCard.tsx";

export function PrinterDeviceCardList({ printers, onEdit }: PrinterDeviceListProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Without the API there is no Add button, and an empty list says so instead of "none saved".
  // Printers saved earlier are still listed. `connecting` concerns the whole list,
  // `connectingDeviceId` a single row.
  const { kind, isApiSupported, connecting, savedDevices } = printers;
  // On a small screen the button shows its icon alone, except while connecting, when the text
  // appears too.
  const addText = t(connecting ? "Connecting" : "Add");
  return (
    <Card
      header={t(PRINTER_TEXTS[kind].title)}
      headerAction={
        isApiSupported && (
          <Button
            iconName="plus"
            aria-label={addText}
            isDisabled={connecting}
            onPress={() => void printers.handleRequestDevice()}
          >
            {(connecting || !isSmallScreen) && addText}
          </Button>
        )
      }
    >
      {savedDevices.length === 0 ? (
        <EmptyState>
          {isApiSupported ? t("NoFieldd", { field: t("SavedDevice") }) : t("DeviceAPINotSupported")}
        </EmptyState>
      ) : (
        <div className={styles.list}>
          {savedDevices.map((profile) => (
            <PrinterDeviceCard
              key={profile.id}
              profile={profile}
              isConnected={profile.id === printers.connectedId}
              isConnecting={profile.id === printers.connectingDeviceId}
              onToggle={() => void printers.handleDeviceToggled(profile)}
              onPress={() => onEdit(profile)}
            />
          ))}
        </div>
      )}
    </Card>
  );
}
