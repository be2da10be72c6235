import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./containedImage.module.css";

export function ContainedImage({ alt = "", className, ...attributes }: ComponentProps<"img">) {
  return <img alt={alt} className={clsx(styles.image, className)} {...attributes} />;
}
