import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

/** Reaches to the edges. Only `$paddedBottom` gives it room at its end. */
export function ScrollableLoginContainer({ $paddedBottom = false, ...props }: PageBodyProps) {
  return <div {...drawPageBody({ ...props, $paddedBottom }, styles.login)} />;
}
