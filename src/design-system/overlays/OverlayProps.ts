import type { CSSProperties, ReactNode, RefObject } from "react";

/** A button at the foot or in the head of an overlay. */
export type OverlayAction = {
  label: ReactNode;
  onPress?: (() => void) | undefined;
  isDisabled?: boolean | undefined;
  isLoading?: boolean | undefined;
};

/** What every modal layer takes; the caller owns the open state. */
export type ModalProps = {
  isOpen: boolean;
  /** Called with `false` by whatever closes the overlay. */
  setOpen: (isOpen: boolean) => void;
  /** `false` leaves no way out but the overlay's own actions. */
  isDismissable?: boolean | undefined;
  /** Its owner has each letter that is typed in it, so closing it by a slip costs nothing. */
  reportsAtOnce?: boolean | undefined;
  /** The lowest stacking layer. An overlay lies above whatever was opened before it in any case. */
  zIndex?: number | undefined;
  /** How dark the page behind becomes, from 0 to 1. */
  transparency?: number | undefined;
  modalStyle?: CSSProperties | undefined;
  /** "absolute" leaves the place of the child to the child. */
  modalAnchor?: "absolute" | undefined;
  modalRef?: RefObject<HTMLDivElement | null> | undefined;
  children?: ReactNode;
};

/** What dialogs and sheets have in common. */
export type DialogProps = ModalProps & {
  /** A text becomes a title. */
  header?: ReactNode;
  /** These two name an overlay without a header to screen readers. */
  "aria-label"?: string | undefined;
  "aria-labelledby"?: string | undefined;
  id?: string | undefined;
  /** Takes the place of the two actions. */
  footer?: ReactNode;
  /** Runs and leaves the overlay open. */
  doneAction?: OverlayAction | undefined;
  /** Runs and closes the overlay. */
  cancelAction?: OverlayAction | undefined;
  /** Adds a button before the title that calls this. */
  onNavigateBack?: (() => void) | undefined;
  /** In percent of the viewport; 728 px without it. */
  maxWidthPercentage?: number | undefined;
  disableBodyScroll?: boolean | undefined;
  /** The style of the box. */
  containerStyle?: CSSProperties | undefined;
};
