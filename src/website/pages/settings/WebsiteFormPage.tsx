/*
 * Wraps a settings page with two additions: a toast when saving fails, and a menu entry that opens
 * the dialog with the website's link. The remaining props pass straight through to the settings
 * page.
 */
import { useState } from "react";
import type { FieldValues } from "react-hook-form";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { SettingsFormPage, type SettingsFormPageProps } from "../../../settings/widgets/SettingsFormPage.tsx";
import { useSaveFailureToast } from "../../widgets/useSaveFailureToast.ts";

/**
 * The dialog's code sits behind a dynamic import, apart from the code of the page.
 */
const CustomerBookingWebsiteDialog = loadDialog(
  async () =>
    (await import("../../widgets/link/CustomerBookingWebsiteDialog.tsx")).CustomerBookingWebsiteDialog,
);

export type WebsiteFormPageProps<Values extends FieldValues> = SettingsFormPageProps<Values> & {
  hidesLink?: boolean;
};

/** The frame of the booking website's settings: a settings page that also hands out the website's link. */
export function WebsiteFormPage<Values extends FieldValues>({
  hidesLink,
  ...page
}: WebsiteFormPageProps<Values>) {
  const tellFailure = useSaveFailureToast();
  // The dialog is mounted while this is true and removed on closing, so it starts anew at each
  // opening.
  const [isLinkOpen, setLinkOpen] = useState(false);
  const openLink = {
    id: "CustomerBookingWebsite",
    i18nLabel: "CustomerBookingWebsite",
    onClick: () => setLinkOpen(true),
  };
  // One list serves both the page's menu and the phone's. With `hidesLink` the list is empty and
  // the phone gets no menu button.
  const menuItems = hidesLink ? [] : [openLink];

  return (
    <>
      <SettingsFormPage<Values>
        {...page}
        onFailed={tellFailure}
        menuItems={menuItems}
        phoneActions={!hidesLink && <MoreMenu items={menuItems} />}
      />
      {isLinkOpen && <CustomerBookingWebsiteDialog isOpen setOpen={setLinkOpen} />}
    </>
  );
}
