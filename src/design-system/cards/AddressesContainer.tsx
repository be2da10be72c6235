/*
 * Wraps its children in a styled container and adds the column class when the caller sets
 * isMobile.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import styles from "./AddressesContainer.module.css";

export type AddressesContainerProps = { isMobile?: boolean; children: ReactNode };

export function AddressesContainer({ isMobile, children }: AddressesContainerProps) {
  return <div className={clsx(styles.addresses, isMobile && styles.column)}>{children}</div>;
}
