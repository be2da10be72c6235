import { useState } from "react";
import type { ScreenBreakpointState } from "../../core/device/screenSize.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Dialog, type DialogProps } from "./Dialog.tsx";
import { Drawer, type DrawerProps } from "./Drawer.tsx";
import { FullMediaViewer } from "./FullMediaViewer.tsx";
import { TouchScreenModal, type TouchScreenModalProps } from "./TouchScreenModal.tsx";

export type OverlayType = "drawer" | "touch-screen-modal" | "modal" | "search-modal" | "full-media-viewer";

export type OverlayProps = DialogProps &
  DrawerProps &
  TouchScreenModalProps & {
    /** Chosen by the screen without it. */
    type?: OverlayType | undefined;
  };

/** The one way to open a dialog: it takes the form that suits the device, and keeps it until it closes. */
export function Overlay(props: OverlayProps) {
  return props.isOpen ? <OpenOverlay {...props} /> : null;
}

function OpenOverlay(props: OverlayProps) {
  const screen = useTessaroScreenBreakpoint();
  // What was typed would be lost in another form, when a phone is turned for one.
  const [type] = useState(props.type ?? chooseType(screen));
  switch (type) {
    case "drawer":
      return <Drawer {...props} />;
    case "touch-screen-modal":
      return <TouchScreenModal {...props} />;
    case "modal":
      return <Dialog {...props} />;
    case "full-media-viewer":
      return <FullMediaViewer {...props} />;
    default:
      return null;
  }
}

function chooseType({ isSmallScreen, isTouchScreen }: ScreenBreakpointState): OverlayType {
  if (isSmallScreen) return "drawer";
  return isTouchScreen ? "touch-screen-modal" : "modal";
}
