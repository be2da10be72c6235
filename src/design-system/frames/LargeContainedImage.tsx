import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./containedImage.module.css";

export function LargeContainedImage({ alt = "", className, ...attributes }: ComponentProps<"img">) {
  return <img alt={alt} className={clsx(styles.image, styles.large, className)} {...attributes} />;
}
