import { useState } from "react";
import type { ScreenBreakpointState } from "../../core/device/screenSize.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Dialog, type DialogProps } from "./Dialog.tsx";
import { Drawer, type DrawerProps } from "./Drawer.tsx";
import { FullMediaViewer } from "./FullMediaViewer.tsx";
import { MobileSearchModal } from "./MobileSearchModal.tsx";
import { SearchModal, type SearchModalProps } from "./SearchModal.tsx";
import { TouchScreenModal, type TouchScreenModalProps } from "./TouchScreenModal.tsx";

type OverlayType = "drawer" | "touch-screen-modal" | "modal" | "search-modal" | "full-media-viewer";

export type OverlayProps<Result = never> = DialogProps &
  DrawerProps &
  TouchScreenModalProps &
  SearchModalProps<Result> & {
    /** Chosen by the screen without it. */
    type?: OverlayType | undefined;
    /** The small form of a search overlay. */
    isMobile?: boolean | undefined;
  };

/** The one way to open a dialog: it takes the form that suits the device, and keeps it until it closes. */
export function Overlay<Result>(props: OverlayProps<Result>) {
  return props.isOpen ? <OpenOverlay {...props} /> : null;
}

function OpenOverlay<Result>(props: OverlayProps<Result>) {
  const screen = useTessaroScreenBreakpoint();
  // What was typed would be lost in another form, when a phone is turned for one.
  const [type] = useState(props.type ?? chooseType(screen));
  const [isMobile] = useState(props.isMobile);
  switch (type) {
    case "drawer":
      return <Drawer {...props} />;
    case "touch-screen-modal":
      return <TouchScreenModal {...props} />;
    case "modal":
      return <Dialog {...props} />;
    case "search-modal":
      return isMobile ? <MobileSearchModal {...props} /> : <SearchModal {...props} />;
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
