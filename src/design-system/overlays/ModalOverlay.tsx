import { useRef } from "react";
import { DismissButton, Overlay as OverlayPortal } from "react-aria/Overlay";
import { useModalOverlay } from "react-aria/useModalOverlay";
import { useOverlayTriggerState } from "react-stately/useOverlayTriggerState";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { findAppLayout } from "./appLayout.ts";
import { OverlayBackdrop } from "./OverlayBackdrop.tsx";
import type { ModalProps } from "./OverlayProps.ts";
import styles from "./overlay.module.css";
import { holdsTypedText, useTypingMark } from "./typedText.ts";
import { useOverlayLayer } from "./useOverlayLayer.ts";
import { useReturnFocus } from "./useReturnFocus.ts";

/**
 * The layer behind every dialog and sheet, open for as long as it is drawn. It keeps the focus, stills the page, and
 * closes by Escape and by a press on the backdrop, unless it must not be dismissed or somebody has typed in it.
 */
export function ModalOverlay(props: ModalProps) {
  const layer = useOverlayLayer(props.zIndex ?? OVERLAY_Z_INDEX.appModal);
  const ownRef = useRef<HTMLDivElement>(null);
  const modalRef = props.modalRef ?? ownRef;
  const restoreFocus = useReturnFocus(modalRef);
  if (layer === undefined) return null;
  return (
    <OverlayPortal portalContainer={findAppLayout()} restoreFocus={restoreFocus}>
      <Modal {...props} modalRef={modalRef} zIndex={layer} />
    </OverlayPortal>
  );
}

function Modal({ modalRef, ...props }: ModalProps & Required<Pick<ModalProps, "modalRef">>) {
  const { setOpen, isDismissable = true, zIndex, transparency, modalStyle, modalAnchor, children } = props;
  const state = useOverlayTriggerState({ isOpen: true, onOpenChange: setOpen });
  useTypingMark(modalRef, props.reportsAtOnce);
  const closeUnlessTyped = () => holdsTypedText(modalRef.current) || state.close();
  // The second half of a double click on what opened it lands on the backdrop.
  const clickCount = useRef(0);
  const shouldCloseOnInteractOutside = () => clickCount.current < 2;
  const { modalProps } = useModalOverlay(
    { isDismissable, isKeyboardDismissDisabled: !isDismissable, shouldCloseOnInteractOutside },
    { ...state, close: closeUnlessTyped },
    modalRef,
  );
  return (
    <OverlayBackdrop
      $absolute={modalAnchor === "absolute"}
      $transparency={transparency}
      $zIndex={zIndex}
      onMouseDown={({ detail }) => {
        clickCount.current = detail;
      }}
    >
      <div {...modalProps} ref={modalRef} className={styles.modal} style={modalStyle}>
        {isDismissable && <DismissButton onDismiss={state.close} />}
        {children}
      </div>
    </OverlayBackdrop>
  );
}
