import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./FloatingDock.module.css";

/** A translucent bar over the foot of a phone's page. */
export function FloatingDock({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={clsx(styles.dock, className)} {...attributes} />;
}
