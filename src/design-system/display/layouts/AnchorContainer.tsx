import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { tokenVar } from "../../tokens/tokenVar.ts";
import styles from "./AnchorContainer.module.css";

export type AnchorPosition =
  "top-left" | "top-center" | "top-right" | "bottom-left" | "bottom-center" | "bottom-right";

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
  const { desktopPosition, mobilePosition, $isMobile, gap, mobileGap = gap, zIndex = 100, $maxWidth } = props;
  const [side = "", end = ""] = ($isMobile ? mobilePosition : desktopPosition).split("-");
  const place = {
    "--anchor-gap": ($isMobile ? mobileGap : gap) ?? tokenVar("space.200"),
    maxWidth: $maxWidth,
    zIndex,
  } as CSSProperties;
  return (
    <div className={clsx(styles.anchor, styles[side], styles[end])} style={place}>
      {props.children}
    </div>
  );
}
