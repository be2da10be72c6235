import { useTranslation } from "react-i18next";
import { PartNotLoaded, type PartNotLoadedProps } from "../loader/PartNotLoaded.tsx";
import styles from "./DialogNotLoaded.module.css";
import { OverlayCloseButton } from "./OverlayCloseButton.tsx";

export type DialogNotLoadedProps = PartNotLoadedProps & {
  /** Dialogs tell their owner in one of these two ways that they close. */
  setOpen?: (isOpen: boolean) => void;
  onClose?: () => void;
};

/**
 * Stands in for a dialog whose code did not arrive. The browser's own dialog does, so that the frame and the sign-in
 * need not bring all that the kit's dialogs are made of.
 */
export function DialogNotLoaded({ retry, setOpen, onClose }: DialogNotLoadedProps) {
  const { t } = useTranslation();
  function close() {
    setOpen?.(false);
    onClose?.();
  }
  return (
    <dialog
      ref={show}
      aria-label={t("PartNotLoaded")}
      className={styles.box}
      // An open dialog of the kit leaves it alone.
      data-react-aria-top-layer="true"
      onCancel={(event) => {
        event.preventDefault();
        close();
      }}
    >
      <PartNotLoaded retry={retry} />
      <OverlayCloseButton close={close} />
    </dialog>
  );
}

function show(dialog: HTMLDialogElement) {
  dialog.showModal();
  // Gives the focus back.
  return () => dialog.close();
}
