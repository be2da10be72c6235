import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

/** A wide column and a narrow one; below each other on phones. */
export function ScrollableDetails(props: PageBodyProps) {
  return <div {...drawPageBody(props, styles.details)} />;
}
