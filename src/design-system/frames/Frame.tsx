import clsx from "clsx";
import type { ComponentProps } from "react";
import { APP_LAYOUT_ID } from "../overlays/appLayout.ts";
import styles from "./frame.module.css";

/** Fills the window. Everything that floats above a page is drawn into it. */
export function Frame({ className, ...attributes }: Omit<ComponentProps<"div">, "id">) {
  return <div id={APP_LAYOUT_ID} className={clsx(styles.frame, className)} {...attributes} />;
}
