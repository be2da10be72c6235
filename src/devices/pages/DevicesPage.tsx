/*
 * Lays out the device settings page from what `usePrinterLists` returns: for each list a card of
 * saved printers and a drawer for that list's own error. Pressing a printer passes its list and
 * profile to `edit`, and the resulting `editor` feeds one edit drawer that the lists share.
 */
import { Fragment } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { EditPrinterDeviceDrawer } from "../widgets/printers/EditPrinterDeviceDrawer.tsx";
import { usePrinterLists } from "../widgets/printers/usePrinterLists.ts";
import { PrinterDeviceCardList } from "./PrinterDeviceCardList.tsx";
import { PrinterErrorDrawer } from "./PrinterErrorDrawer.tsx";

export function DevicesPage() {
  const { t } = useTranslation();
  // The drawer is mounted only while `editor` is set, so any state of its own goes when the edit
  // ends.
  const { lists, edit, editor } = usePrinterLists();
  const items = [
    { label: t("Settings"), href: ROUTES.SETTINGS },
    { label: t("Devices"), href: ROUTES.SETTINGS_DEVICE },
  ];
  return (
    <PageLayout
      href={ROUTES.SETTINGS_DEVICE}
      headerSlot={<PageHeader variant="form" title={t("Devices")} breadcrumbs={{ items }} />}
    >
      <ScrollableContainerWithGap>
        {lists.map((printers) => (
          <Fragment key={printers.kind}>
            <PrinterDeviceCardList printers={printers} onEdit={(profile) => edit(printers, profile)} />
            <PrinterErrorDrawer printers={printers} />
          </Fragment>
        ))}
      </ScrollableContainerWithGap>
      {editor && <EditPrinterDeviceDrawer {...editor} />}
    </PageLayout>
  );
}
