/*
 * Builds a dialog box inside `ModalOverlay`, which supplies the backdrop, the focus handling and
 * closing by Escape. The box stacks a head, a body and a foot, and the head and foot are left out
 * when they would hold nothing. The caller owns the open state, and the close and cancel buttons
 * both end in `setOpen(false)`.
 */
import clsx from "clsx";
import { AriaDialog } from "./AriaDialog.tsx";
import styles from "./Dialog.module.css";
import { FooterButtonsGroup } from "./FooterButtonsGroup.tsx";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { nameDialog } from "./nameDialog.ts";
import { OverlayActions } from "./OverlayActions.tsx";
import { OverlayCloseButton } from "./OverlayCloseButton.tsx";
import { OverlayHeading } from "./OverlayHeading.tsx";
import type { DialogProps as SharedProps } from "./OverlayProps.ts";
import overlay from "./overlay.module.css";
import { toShare } from "./toShare.ts";
import { useOverlayBody } from "./useOverlayBody.ts";

export type DialogProps = SharedProps & {
  /** In percent of the viewport, 90 without it. */
  maxHeightPercentage?: number | undefined;
  /** In percent of the viewport; as high as its content without it. */
  actualHeightPercentage?: number | undefined;
};

/** A box in the middle of the screen. */
export function Dialog(props: DialogProps) {
  const { isOpen, header, onNavigateBack, isDismissable = true, cancelAction, doneAction, footer } = props;
  const { maxWidthPercentage, maxHeightPercentage = 90, actualHeightPercentage } = props;
  const bodyRef = useOverlayBody();
  // Comes after the hook, since React needs the same hooks in the same order on every render, open
  // or closed.
  if (!isOpen) return null;

  // Goes straight to the owner, so these buttons close the dialog even after typing; Escape and
  // the backdrop pass through the check for typed text in `ModalOverlay`.
  const close = () => props.setOpen(false);
  const hasActions = Boolean(cancelAction || doneAction);
  // A `maxWidthPercentage` of 60 gives 60dvw, and none gives 728 px. The height limit is the
  // smaller of the viewport share and `--visual-viewport-height`, which falls back to 100dvh where
  // it is not set. `containerStyle` is spread last, so it can override any of these sizes.
  return (
    <ModalOverlay {...props}>
      <AriaDialog
        id={props.id}
        {...nameDialog(props, "dialog")}
        className={styles.box}
        style={{
          maxWidth: maxWidthPercentage ? `${maxWidthPercentage}dvw` : 728,
          height: actualHeightPercentage && `${toShare(actualHeightPercentage) * 100}dvh`,
          maxHeight: `min(${toShare(maxHeightPercentage) * 100}dvh, var(--visual-viewport-height, 100dvh))`,
          ...props.containerStyle,
        }}
      >
        {(header || onNavigateBack || isDismissable) && (
          <div className={clsx(overlay.head, styles.head)}>
            <OverlayHeading header={header} onNavigateBack={onNavigateBack} $preset="h4" />
            {isDismissable && <OverlayCloseButton close={close} />}
          </div>
        )}
        <div
          ref={bodyRef}
          className={clsx(overlay.body, styles.body, props.disableBodyScroll && overlay.still)}
        >
          {props.children}
        </div>
        {(footer || hasActions) && (
          <div className={overlay.foot}>
            {footer ?? (
              <FooterButtonsGroup>
                <OverlayActions cancelAction={cancelAction} doneAction={doneAction} close={close} />
              </FooterButtonsGroup>
            )}
          </div>
        )}
      </AriaDialog>
    </ModalOverlay>
  );
}
