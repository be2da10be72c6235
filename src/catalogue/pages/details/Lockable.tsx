import clsx from "clsx";
import type { ReactNode } from "react";
import { useFormState } from "react-hook-form";
import styles from "./details.module.css";

export interface LockableProps {
  className?: string | undefined;
  children: ReactNode;
}

/** Disables controls that have no switch of their own for it, while the form around them is disabled. */
export const Lockable = ({ className, children }: LockableProps) => (
  <fieldset className={clsx(styles.lockable, className)} disabled={useFormState().disabled}>
    {children}
  </fieldset>
);
