/*
 * Builds a sheet inside `ModalOverlay`, with the action buttons first, then a drag area holding
 * the handle and heading, then the body and an optional footer. The sheet's ref is shared between
 * the dialog element and `useSheetDrag`, whose returned props go on the drag area alone, so the
 * body is not a place to drag from. Dragging, the close button and the cancel action all report
 * through the one `close` function.
 */
import clsx from "clsx";
import { type CSSProperties, useRef } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { AriaDialog } from "./AriaDialog.tsx";
import styles from "./Drawer.module.css";
import { DrawerHandle } from "./DrawerHandle.tsx";
import { ModalOverlay } from "./ModalOverlay.tsx";
import { nameDialog } from "./nameDialog.ts";
import { OverlayActions } from "./OverlayActions.tsx";
import { OverlayHeading } from "./OverlayHeading.tsx";
import type { DialogProps } from "./OverlayProps.ts";
import overlay from "./overlay.module.css";
import sheet from "./sheet.module.css";
import { useOverlayBody } from "./useOverlayBody.ts";
import { useSheetDrag } from "./useSheetDrag.ts";

/**
 * The two omitted props style a dialog's box and are not read here; `bodyStyle` reaches the body
 * instead.
 */
export type DrawerProps = Omit<DialogProps, "maxWidthPercentage" | "containerStyle"> & {
  /** The share of the screen's height, 1 without it. */
  drawerHeight?: number | undefined;
  /** The style of the scrolling body. */
  bodyStyle?: CSSProperties | undefined;
};

/** A sheet for phones. Its buttons float above it, and it can be drawn down to close it. */
export function Drawer(props: DrawerProps) {
  const { isOpen, header, onNavigateBack, isDismissable = true, cancelAction, doneAction } = props;
  const { t } = useTranslation();
  const sheetRef = useRef<HTMLDivElement>(null);
  const bodyRef = useOverlayBody();
  const close = () => props.setOpen(false);
  // A sheet that must not be dismissed passes no callback, so a drag has nothing to close it with.
  const dragProps = useSheetDrag(sheetRef, isDismissable ? close : undefined);
  // Must stay below the hooks, which have to run while the drawer is closed too.
  if (!isOpen) return null;

  // `zIndex` and `modalAnchor` follow the spread, so they win over the same props in it; a
  // caller's `zIndex` is still honoured, with the drawer layer as its default. The close button
  // gives way to a cancel action, which closes as well. A footer is drawn in addition to the
  // floating actions, whereas in `Dialog` it replaces them.
  return (
    <ModalOverlay {...props} zIndex={props.zIndex ?? OVERLAY_Z_INDEX.appDrawer} modalAnchor="absolute">
      <AriaDialog
        ref={sheetRef}
        id={props.id}
        {...nameDialog(props, "drawer")}
        className={clsx(sheet.sheet, styles.drawer)}
        style={{ "--sheet-share": props.drawerHeight ?? 1 } as CSSProperties}
      >
        <div className={styles.actions}>
          <OverlayActions cancelAction={cancelAction} doneAction={doneAction} close={close} />
          {isDismissable && !cancelAction && (
            <SolidButton $color="subtle" iconName="close" aria-label={t("Close")} onPress={close} />
          )}
        </div>
        <div className={sheet.dragArea} {...dragProps}>
          <DrawerHandle />
          {(header || onNavigateBack) && (
            <div className={clsx(overlay.head, styles.head)}>
              <OverlayHeading header={header} onNavigateBack={onNavigateBack} $preset="h4" />
            </div>
          )}
        </div>
        <div className={styles.content}>
          <div
            ref={bodyRef}
            className={clsx(overlay.body, props.disableBodyScroll && overlay.still)}
            style={props.bodyStyle}
          >
            {props.children}
          </div>
          {props.footer && <div className={overlay.foot}>{props.footer}</div>}
        </div>
      </AriaDialog>
    </ModalOverlay>
  );
}
