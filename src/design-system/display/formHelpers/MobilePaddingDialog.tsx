import type { ReactNode } from "react";
import styles from "./MobilePaddingDialog.module.css";

/** The content of a dialog whose sheet on a phone leaves no room at the sides. */
export const MobilePaddingDialog = ({ children }: { children: ReactNode }) => (
  <div className={styles.content}>{children}</div>
);
