/*
 * Draws the same container as a div, with the gap class added to it.
 */
import clsx from "clsx";
import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

export function ScrollableContainerWithGap(props: PageBodyProps) {
  return <div {...drawPageBody(props, clsx(styles.container, styles.withGap))} />;
}
