/*
 * Offers the sources for an import in an overlay and starts the chosen one. Two of them navigate
 * away, while the third opens a second dialog that reads the device's contacts. Whether the
 * overlay is open is the caller's state; whether contacts are being picked is kept here, because
 * the picking goes on after the overlay has closed.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationUploadLink } from "../../../core/addresses/recordLinks.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { DeviceContactsImportDialog } from "../../widgets/contacts/DeviceContactsImportDialog.tsx";
import styles from "./overview.module.css";

export interface ImportCustomersDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Asks from where customers are to be imported, and leads there. */
export function ImportCustomersDialog({ isOpen, setOpen }: ImportCustomersDialogProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Separate from isOpen: choosing the contacts sets isOpen to false and this to true.
  const [isPicking, setPicking] = useState(false);
  // The contacts must stay last, because the list is cut by position below: all 3 sources in the
  // native app, the first 2 elsewhere. A source added at the end would be missing in browsers.
  const sources: ImportSource[] = [
    {
      iconName: "upload",
      title: t("ImportFromCSV"),
      description: t("ImportFromCSVDesc"),
      open: () => void navigate(buildDataMigrationUploadLink("generic", "customers")),
    },
    {
      iconName: "download",
      title: t("MigrateFromAnotherSystem"),
      description: t("MigrateFromAnotherSystemDesc"),
      open: () => void navigate(ROUTES.TOOLS_DATA_MIGRATION),
    },
    {
      iconName: "contact",
      title: t("ImportFromContacts"),
      description: t("ImportFromContactsDesc"),
      open: () => setPicking(true),
    },
  ];
  // The contacts dialog stands beside the overlay, not inside it, so that closing the overlay does
  // not take it away. Titles serve as React keys and therefore have to differ.
  return (
    <>
      <Overlay isOpen={isOpen} setOpen={setOpen} header={t("ImportCustomers")}>
        <DrawerMobileContent>
          {sources.slice(0, isNativeRuntime() ? 3 : 2).map(({ iconName, title, description, open }) => (
            <PressArea
              key={title}
              className={styles.source}
              onPress={() => {
                // The overlay is closed first, so that it does not stay open over the page or
                // dialog that comes next.
                setOpen(false);
                open();
              }}
            >
              <Icon iconName={iconName} />
              <div>
                <Text $preset="h5">{title}</Text>
                <Text $colorTheme="subtle">{description}</Text>
              </div>
            </PressArea>
          ))}
        </DrawerMobileContent>
      </Overlay>
      <DeviceContactsImportDialog isOpen={isPicking} setOpen={setPicking} />
    </>
  );
}

interface ImportSource {
  iconName: IconName;
  title: string;
  description: string;
  /**
   * Starts this source only; closing the overlay is left to whoever calls it.
   */
  open: () => void;
}
