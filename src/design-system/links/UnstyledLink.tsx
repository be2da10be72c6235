import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./link.module.css";

/** A web link that looks like what it wraps. That must not be a button: some browsers then follow neither. */
export function UnstyledLink({ className, ...attributes }: ComponentProps<"a">) {
  return <a className={clsx(styles.unstyled, className)} {...attributes} />;
}
