/*
 * Draws a dialog as a sheet whose head holds the heading, the actions and the close button, and
 * doubles as the area by which the sheet is dragged down. The drag, the actions and the close
 * button share one close function, which asks the owner to set the open state to false. The body's
 * ref looks up the dialog around it to mark what is scrolled out of sight, so the body must stay
 * inside AriaDialog.
 */
import clsx from "clsx";
import { type CSSProperties, useRef } from "react";
import { AriaDialog } from "./AriaDialog.tsx";
import { ButtonsGroup } from "./ButtonsGroup.tsx";
import { DrawerHandle } from "./DrawerHandle.tsx";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { nameDialog } from "./nameDialog.ts";
import { OverlayActions } from "./OverlayActions.tsx";
import { OverlayCloseButton } from "./OverlayCloseButton.tsx";
import { OverlayHeading } from "./OverlayHeading.tsx";
import type { DialogProps } from "./OverlayProps.ts";
import overlay from "./overlay.module.css";
import sheet from "./sheet.module.css";
import styles from "./TouchScreenModal.module.css";
import { toShare } from "./toShare.ts";
import { useOverlayBody } from "./useOverlayBody.ts";
import { useSheetDrag } from "./useSheetDrag.ts";

export type TouchScreenModalProps = DialogProps & {
  /** Of the screen's height, 0.95 without it. */
  maxHeightPercentage?: number | undefined;
  disablePadding?: boolean | undefined;
};

/** A sheet for tablets, with its buttons in its head, out of the way of the keyboard. */
export function TouchScreenModal(props: TouchScreenModalProps) {
  // A footer replaces both actions. The head is left out only if nothing would stand in it and the
  // sheet cannot be dismissed. ModalOverlay gets the raw props, without the defaults set here.
  const { isOpen, header, onNavigateBack, isDismissable = true, cancelAction, doneAction, footer } = props;
  // The height may be 95 or 0.95, but the width is always a percentage: 50 gives 50dvw, and none
  // or 0 gives 728 px. containerStyle is spread last and overrides both.
  const { maxWidthPercentage, maxHeightPercentage = 0.95, disablePadding, disableBodyScroll } = props;
  const sheetRef = useRef<HTMLDivElement>(null);
  const bodyRef = useOverlayBody();
  const close = () => props.setOpen(false);
  // A sheet that must not be dismissed hands over no close function, so letting it go low or fast
  // has nothing to call.
  const dragProps = useSheetDrag(sheetRef, isDismissable ? close : undefined);
  // This return has to stay below the hooks, since React needs the same ones on every render, open
  // or closed.
  if (!isOpen) return null;

  return (
    <ModalOverlay {...props} modalAnchor="absolute">
      <AriaDialog
        ref={sheetRef}
        id={props.id}
        {...nameDialog(props, "dialog")}
        className={clsx(sheet.sheet, styles.modal)}
        style={
          {
            "--sheet-share": toShare(maxHeightPercentage),
            maxWidth: maxWidthPercentage ? `${maxWidthPercentage}dvw` : 728,
            ...props.containerStyle,
          } as CSSProperties
        }
      >
        <div className={sheet.dragArea} {...dragProps}>
          <DrawerHandle />
          {(header || onNavigateBack || footer || cancelAction || doneAction || isDismissable) && (
            <div className={clsx(overlay.head, styles.head)}>
              <OverlayHeading header={header} onNavigateBack={onNavigateBack} $preset="h3" />
              <div>
                {footer ?? (
                  <ButtonsGroup>
                    <OverlayActions cancelAction={cancelAction} doneAction={doneAction} close={close} />
                  </ButtonsGroup>
                )}
              </div>
              {isDismissable && <OverlayCloseButton close={close} $size="medium" />}
            </div>
          )}
        </div>
        <div
          ref={bodyRef}
          className={clsx(
            overlay.body,
            styles.body,
            disablePadding && styles.flush,
            disableBodyScroll && overlay.still,
          )}
        >
          {props.children}
        </div>
      </AriaDialog>
    </ModalOverlay>
  );
}
