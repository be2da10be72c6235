/*
 * Shows a picture in full size over the page. It is open for as long as it is drawn, so close has
 * to make the caller take it away.
 */
import { useTranslation } from "react-i18next";
import { AriaDialog } from "../../../design-system/overlays/AriaDialog.tsx";
import { ModalOverlay } from "../../../design-system/overlays/ModalOverlay.tsx";
import styles from "./NoteImages.module.css";
import { useCachedImageUrl } from "./useCachedImageUrl.ts";

interface FullScreenImageOverlayProps {
  address: string;
  close: () => void;
}

/** One picture over everything else. A press anywhere closes it. */
export function FullScreenImageOverlay({ address, close }: FullScreenImageOverlayProps) {
  const { t } = useTranslation();
  // With false no smaller copy is looked for, so the address comes back as it is and there is no
  // loading state to draw.
  const { cachedImageUrl } = useCachedImageUrl(address, false);
  return (
    <ModalOverlay isOpen setOpen={close} transparency={0.8}>
      <AriaDialog aria-label={t("FullScreenImage")}>
        <button type="button" className={styles.fullScreen} aria-label={t("Close")} onClick={close}>
          <img src={cachedImageUrl} alt={t("FullScreenImage")} />
        </button>
      </AriaDialog>
    </ModalOverlay>
  );
}
