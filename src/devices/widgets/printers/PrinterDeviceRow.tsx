/*
 * Shows one printer as a pressable row that takes all its state from props. A press on the row
 * toggles the connection, and the button inside it opens the editor. While the printer is
 * connecting, a spinner replaces that button and presses on the row are ignored, so neither a
 * second toggle nor an edit can start here.
 */
import { useTranslation } from "react-i18next";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./printers.module.css";

export interface PrinterDeviceRowProps {
  label: string;
  /**
   * Sets the look of the icon and the action in the row's accessible name. A connected printer
   * labelled "Bar" is announced as the translated "Disconnect" followed by "Bar".
   */
  isConnected: boolean;
  isConnecting: boolean;
  onToggle: () => void;
  onEdit: () => void;
}

export function PrinterDeviceRow({
  label,
  isConnected,
  isConnecting,
  onToggle,
  onEdit,
}: PrinterDeviceRowProps) {
  const { t } = useTranslation();
  return (
    <PressArea
      className={styles.row}
      aria-label={`${t(isConnected ? "Disconnect" : "Connect")} ${label}`}
      onPress={() => isConnecting || onToggle()}
    >
      <Icon
        iconName="thermalPrinter"
        size="small"
        variant={isConnected ? "solid" : "outline"}
        color={isConnected ? "brand" : "neutral"}
      />
      <Text $clampTextRow={1} className={styles.label}>
        {label}
      </Text>
      {isConnecting ? (
        <Spinner />
      ) : (
        <IconButton
          extraTouchPadding
          $size="small"
          iconName="edit"
          aria-label={t("EditFieldd", { field: label })}
          onPress={onEdit}
        />
      )}
    </PressArea>
  );
}
