import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./staticTable.module.css";

/** The table of fixed data. The widths of its columns are variables in its style. */
export function StyledTable({ className, ...table }: ComponentProps<"table">) {
  return <table className={clsx(styles.table, className)} {...table} />;
}
