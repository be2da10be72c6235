import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./sheet.module.css";

/** The column that pages put into a drawer. */
export function DrawerMobileContent({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={clsx(styles.mobileContent, className)} {...attributes} />;
}
