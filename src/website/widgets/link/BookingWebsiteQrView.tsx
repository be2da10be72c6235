/*
 * Draws a QR code for the booking website, with two inputs for its colours. The link is built from
 * the shortcode alone, so a branch, campaign or platform chosen in the link builder does not reach
 * the code. The colours live in this component's state and are back to black and white when it is
 * mounted again.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { ColorInput } from "../../../design-system/colors/ColorInput.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { QrCode } from "../../../design-system/media/QrCode.tsx";
import { PALETTE_HEX } from "../../../design-system/tokens/PALETTE.ts";
import { buildBookingWebsiteLink } from "./buildBookingWebsiteLink.ts";
import { LinkCard } from "./LinkCard.tsx";

/** A code to print, in the colours of the business. It leads to the bare address, without any tag. */
export function BookingWebsiteQrView() {
  const { t } = useTranslation();
  const [dark, setDark] = useState<string>(PALETTE_HEX.BLACK);
  const [light, setLight] = useState<string>(PALETTE_HEX.WHITE);
  // Empty without a shortcode: LinkCard then shows its hint in place of the link, and QrCode is
  // given the empty string too.
  const link = buildBookingWebsiteLink({ shortcode: useAppContext().business?.shortcode });
  return (
    <Stack $size="S_200">
      <LinkCard title={t("CustomerBookingWebsiteLink")} link={link} />
      <div style={{ alignSelf: "center" }}>
        <QrCode hyperlink={link} darkShadeColor={dark} lightShadeColor={light} />
      </div>
      <ColumnLayout columns={2} minColumnWidth={200}>
        <ColorInput fullWidth label={t("QRLightColor")} value={light} onChange={setLight} />
        <ColorInput fullWidth label={t("QRDarkColor")} value={dark} onChange={setDark} />
      </ColumnLayout>
    </Stack>
  );
}
