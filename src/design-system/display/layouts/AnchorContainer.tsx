/*
 * Turns a named position into a pair of classes, one for the vertical edge and one for the
 * horizontal place, and hands gap, width and layer to the element as inline styles.
 */
import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { tokenVar } from "../../tokens/tokenVar.ts";
import styles from "./AnchorContainer.module.css";

const POSITIONS = {
  "top-left": clsx(styles.top, styles.left),
  "top-center": clsx(styles.top, styles.center),
  "top-right": clsx(styles.top, styles.right),
  "bottom-left": clsx(styles.bottom, styles.left),
  "bottom-center": clsx(styles.bottom, styles.center),
  "bottom-right": clsx(styles.bottom, styles.right),
};

type AnchorPosition = keyof typeof POSITIONS;

export type AnchorContainerProps = {
  desktopPosition: AnchorPosition;
  mobilePosition: AnchorPosition;
  $isMobile?: boolean;
  /** The distance to the edges of the screen, as a CSS length. */
  gap?: string;
  mobileGap?: string;
  zIndex?: number;
  $maxWidth?: CSSProperties["maxWidth"];
  children?: ReactNode;
};

/** Floats at an edge of the screen. */
export function AnchorContainer(props: AnchorContainerProps) {
  // A phone without `mobileGap` takes `gap`: with `gap` "8px" both screens get 8px. Only where the
  // chosen one is missing does the token `space.200` step in.
  const { desktopPosition, mobilePosition, $isMobile, gap, mobileGap = gap, zIndex = 100, $maxWidth } = props;
  const position = $isMobile ? mobilePosition : desktopPosition;
  // The cast is needed because CSSProperties knows no custom properties such as `--anchor-gap`.
  const place = {
    "--anchor-gap": ($isMobile ? mobileGap : gap) ?? tokenVar("space.200"),
    maxWidth: $maxWidth,
    zIndex,
  } as CSSProperties;
  return (
    <div className={clsx(styles.anchor, POSITIONS[position])} style={place}>
      {props.children}
    </div>
  );
}
