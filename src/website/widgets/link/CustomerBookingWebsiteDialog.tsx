/*
 * Shows one of two views in an overlay: the link builder, or the QR code of the bare address. A
 * button in the builder leads to the code, and the overlay's way back leads to the builder again.
 * Each view replaces the other, so the builder forgets its choices and begins anew with the given
 * branch and campaign.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Overlay, type OverlayProps } from "../../../design-system/overlays/Overlay.tsx";
import { BookingWebsiteLinkBuilder } from "./BookingWebsiteLinkBuilder.tsx";
import { BookingWebsiteQrView } from "./BookingWebsiteQrView.tsx";

/**
 * The three left out are set by the dialog itself; the others go to Overlay as they are.
 */
export type CustomerBookingWebsiteDialogProps = Omit<
  OverlayProps,
  "header" | "children" | "onNavigateBack"
> & {
  /** What the link is tagged with at first. */
  branch?: Branch | null | undefined;
  campaign?: Campaign | null | undefined;
};

/** Hands out the link to the booking website, and its QR code. */
export function CustomerBookingWebsiteDialog({
  branch,
  campaign,
  ...overlay
}: CustomerBookingWebsiteDialogProps) {
  const { t } = useTranslation();
  // Belongs to the dialog and not to the overlay's content, so it lasts while the dialog is
  // mounted.
  const [view, setView] = useState<"main" | "qr">("main");
  const isQr = view === "qr";
  return (
    <Overlay
      {...overlay}
      header={isQr ? t("GenerateQR") : t("CustomerBookingWebsite")}
      onNavigateBack={isQr ? () => setView("main") : undefined}
    >
      <MobilePaddingDialog>
        {isQr ? (
          <BookingWebsiteQrView />
        ) : (
          <BookingWebsiteLinkBuilder
            title={t("CustomerBookingWebsiteLink")}
            onViewQR={() => setView("qr")}
            onLeave={() => overlay.setOpen(false)}
            initialBranch={branch}
            initialCampaign={campaign}
          />
        )}
      </MobilePaddingDialog>
    </Overlay>
  );
}
