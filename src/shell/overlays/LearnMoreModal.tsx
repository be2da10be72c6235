/*
 * Puts `LearnMorePanel` into an overlay, and closes that overlay through `setOpen(false)` when the
 * panel reports that an address was opened.
 */
import { useTranslation } from "react-i18next";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { LearnMorePanel } from "./LearnMorePanel.tsx";

export function LearnMoreModal(props: ShellOverlayProps) {
  const { t } = useTranslation();
  return (
    <Overlay {...props} header={t("LearnMore")} drawerHeight={0.8}>
      <LearnMorePanel onLinkClick={() => props.setOpen(false)} />
    </Overlay>
  );
}
