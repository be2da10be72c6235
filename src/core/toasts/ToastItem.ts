import type { CSSProperties, ReactNode } from "react";

/** A message about what happened, as pages, stores and the shell hand it around. */
export interface ToastItem {
  /** Names it within its holder; a fixed one lets a later message take the place of this one. */
  toastId: string;
  color?: ToastColor;
  title?: ReactNode;
  children?: ReactNode;
  iconName?: ToastIcon;
  size?: "small" | "large";
  position?: "fixed-bottom-right" | "fixed-top" | "inline";
  /** Draws a banner in place of a toast. */
  variant?: "banner";
  /** Neither closes by itself nor by hand. */
  hideClose?: boolean;
  actionIconName?: ToastIcon;
  onAction?: () => void;
  /** Set by the holder. */
  onToastRemoved?: () => void;
  moreActions?: ReactNode;
  /** Per cent. */
  progress?: number;
  indeterminateProgress?: boolean;
  progressLabel?: string;
  /** A message of the whole shell goes with the page that it came from, unless this is false. */
  dismissOnRouteChange?: boolean;
  style?: CSSProperties;
}

export type ToastColor = "neutral" | "brand" | "success" | "danger" | "warning" | "information";

/** Names of the icon vocabulary. */
type ToastIcon =
  | ("successful" | "info" | "error" | "close" | "tick" | "time")
  | ("business" | "deposit" | "profile" | "status");
