/*
 * Draws a page body as a plain div with the container look.
 */
import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

export function ScrollableContainer(props: PageBodyProps) {
  return <div {...drawPageBody(props, styles.container)} />;
}
