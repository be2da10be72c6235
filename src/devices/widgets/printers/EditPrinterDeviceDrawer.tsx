/*
 * Shows the overlay in which one saved printer is labelled, given a receipt width and character
 * set, test printed or removed. Saved values are read from the `profile` prop, and every edit goes
 * out through `change` to `printers.onUpdateDevice`, so a new value appears once the parent passes
 * an updated profile. Local state holds just the test message and the width while it is being
 * typed. The fields and the test print share the settings from `resolvePrintSettings`, so a test
 * uses the same width and character set that are saved.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { PrinterProfile } from "../../../core/device/PrinterProfile.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CHARACTER_SET_OPTIONS } from "../../records/CHARACTER_SET_OPTIONS.ts";
import type { Printers } from "../../records/Printers.ts";
import { resolvePrintSettings } from "../../records/printerProfiles.ts";
import { TEST_PRINT_TEXT, TestPrintReceipt } from "../../records/TestPrintReceipt.ts";
import styles from "./printers.module.css";

export interface EditPrinterDeviceDrawerProps {
  printers: Printers;
  profile: PrinterProfile;
  onClose: () => void;
}

/** Every change is saved as it is made. */
export function EditPrinterDeviceDrawer({ printers, profile, onClose }: EditPrinterDeviceDrawerProps) {
  const { t } = useTranslation();
  const $size = useTessaroScreenBreakpoint().isSmallScreen ? "small" : "medium";
  // Not part of the profile: the message lives as long as the drawer is mounted and starts again
  // from `TEST_PRINT_TEXT` the next time.
  const [customMessage, setCustomMessage] = useState(TEST_PRINT_TEXT);
  // An emptied field is saved as the default, which must not appear under the person's fingers.
  const [typedWidth, setTypedWidth] = useState<number>();
  // Decides the badge and whether a test print can be sent. Editing and removing stay possible
  // while the printer is disconnected.
  const isConnected = profile.id === printers.connectedId;
  const settings = resolvePrintSettings(profile);
  // Sends the whole profile with the changes laid over it, so callers name just the fields they
  // alter. The base is the profile of the current render; fields that change together belong in
  // one call, because a second call in the same render would start from the old profile again.
  const change = (changes: Partial<PrinterProfile>) => printers.onUpdateDevice({ ...profile, ...changes });

  // Keeps the typed number for display and saves the resolved one, together with the current
  // character set in its resolved form. The field reads `typedWidth ?? settings.printWidth`, so
  // even a typed 0 stays visible, as `??` passes over nothing but null and undefined. Leaving the
  // field sets `typedWidth` to undefined, and the saved width shows again.
  function changeWidth(printWidth: number) {
    setTypedWidth(printWidth);
    change(resolvePrintSettings({ ...settings, printWidth }));
  }

  // Closes the drawer at once, without waiting for the removal to finish, so its outcome is not
  // reported here.
  function remove() {
    void printers.handleRemoveDevice(profile);
    onClose();
  }

  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={
        <div className={styles.title}>
          <Text $preset="h4" role="heading" aria-level={2}>
            {t("EditFieldd", { field: t("Device") })}
          </Text>
          <Badge {...STATUS_BADGE_PRESETS[isConnected ? "active" : "inactive"]} />
        </div>
      }
      footer={
        <FooterButtonsGroup>
          <Button $size={$size} $color="danger" iconName="delete" onPress={remove}>
            {t("Remove")}
          </Button>
          <Button $size={$size} iconName="checked" onPress={onClose}>
            {t("Done")}
          </Button>
          <SolidButton
            $size={$size}
            $color="brand"
            iconName="print"
            isDisabled={!isConnected}
            onPress={() => void printers.handlePrintMessage(TestPrintReceipt({ ...settings, customMessage }))}
          >
            {t("Test")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <Stack>
          <TextField isDisabled label={t("FieldNamee", { field: t("Device") })} value={profile.name ?? ""} />
          <TextField label={t("Label")} value={profile.label ?? ""} onChange={(label) => change({ label })} />
          <NumberField
            label={t("ReceiptWidth")}
            description={t("TypicalReceiptWidthDesc")}
            inputMode="numeric"
            value={typedWidth ?? settings.printWidth}
            onChange={changeWidth}
            onBlur={() => setTypedWidth(undefined)}
          />
          <Select
            searchable
            label={t("CharacterSet")}
            items={CHARACTER_SET_OPTIONS}
            selectedKey={settings.characterSet}
            onSelectionChange={(characterSet) => change({ characterSet })}
          />
          <TextField
            label={t("TestPrintMessage")}
            description={t("TestPrintMessageDesc")}
            value={customMessage}
            onChange={setCustomMessage}
          />
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
