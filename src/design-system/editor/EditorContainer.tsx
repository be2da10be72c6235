import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./editor.module.css";

/** The box of an editor, and the looks of the text that is written in it. */
export function EditorContainer({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={clsx(styles.container, className)} {...attributes} />;
}
