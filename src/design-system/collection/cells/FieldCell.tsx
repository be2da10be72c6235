import clsx from "clsx";
import type { ReactNode } from "react";
import styles from "./FieldCell.module.css";

export interface FieldCellProps {
  isInvalid: boolean;
  children: ReactNode;
}

/** Lays a field over its cell, in a frame that shows where to type. */
export const FieldCell = ({ isInvalid, children }: FieldCellProps) => (
  <div data-editor className={clsx(styles.field, isInvalid && styles.invalid)}>
    {children}
  </div>
);
