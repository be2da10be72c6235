import clsx from "clsx";
import type { ReactNode } from "react";
import styles from "./MobileBodyContainer.module.css";

export interface MobileBodyContainerProps {
  className?: string | undefined;
  children?: ReactNode;
}

/** The scrolling body of the checkout's pages on phones. */
export function MobileBodyContainer({ className, children }: MobileBodyContainerProps) {
  return <div className={clsx(styles.body, className)}>{children}</div>;
}
