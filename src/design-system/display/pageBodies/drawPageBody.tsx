import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import styles from "./pageBody.module.css";
import { Spacer } from "./Spacer.tsx";

export type PageBodyProps = {
  children?: ReactNode;
  className?: string;
  style?: CSSProperties;
  $isMobile?: boolean;
  /** Ends with room for the bottom bar of a phone. Without it, `$isMobile` decides. */
  $paddedBottom?: boolean;
};

/** What the scrolling bodies of pages have in common, as attributes of their element. */
export function drawPageBody(props: PageBodyProps, look: string | undefined) {
  const { children, className, style, $isMobile, $paddedBottom = $isMobile } = props;
  return {
    className: clsx(styles.body, look, className),
    style,
    children: (
      <>
        {children}
        {$paddedBottom && <Spacer />}
      </>
    ),
  };
}
