import { AriaDialog } from "./AriaDialog.tsx";
import styles from "./FullMediaViewer.module.css";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { OverlayCloseButton } from "./OverlayCloseButton.tsx";
import type { ModalProps } from "./OverlayProps.ts";

export type FullMediaViewerProps = Pick<ModalProps, "isOpen" | "setOpen" | "children"> & {
  /** What is shown, for screen readers. */
  "aria-label"?: string | undefined;
};

/** Shows a picture or a film as large as the screen allows. */
export function FullMediaViewer({ isOpen, setOpen, children, ...props }: FullMediaViewerProps) {
  if (!isOpen) return null;
  return (
    <ModalOverlay isOpen setOpen={setOpen}>
      <AriaDialog aria-label={props["aria-label"] ?? "dialog"} className={styles.card}>
        <div className={styles.close}>
          <OverlayCloseButton close={() => setOpen(false)} />
        </div>
        <div className={styles.media}>{children}</div>
      </AriaDialog>
    </ModalOverlay>
  );
}
