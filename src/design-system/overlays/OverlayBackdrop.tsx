import clsx from "clsx";
import type { CSSProperties, MouseEvent, ReactNode } from "react";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import styles from "./overlay.module.css";

export type OverlayBackdropProps = {
  /** Leaves the place of the child to the child, instead of centring it. */
  $absolute?: boolean | undefined;
  /** How dark the page behind becomes, from 0 to 1. */
  $transparency?: number | undefined;
  $zIndex?: number | undefined;
  $backgroundColor?: string | undefined;
  /** Called for a click on the layer itself. */
  onClick?: (event: MouseEvent) => void;
  onMouseDown?: (event: MouseEvent) => void;
  children?: ReactNode;
};

/** The layer that dims the page. It is for the pointer alone: whoever closes something by it offers a key as well. */
export function OverlayBackdrop(props: OverlayBackdropProps) {
  const { $absolute, $transparency = 0.5, $zIndex = OVERLAY_Z_INDEX.appModal, $backgroundColor } = props;
  const clickProps = {
    onMouseDown: props.onMouseDown,
    onClick(event: MouseEvent) {
      // React would pass it on to whatever the overlay was opened from, such as a card that can be pressed.
      event.stopPropagation();
      if (event.target === event.currentTarget) props.onClick?.(event);
    },
  };
  return (
    <div
      {...clickProps}
      data-backdrop
      className={clsx(styles.backdrop, $absolute && styles.absolute)}
      style={
        {
          "--darkness": `${$transparency * 100}%`,
          zIndex: $zIndex,
          backgroundColor: $backgroundColor,
        } as CSSProperties
      }
    >
      {props.children}
    </div>
  );
}
