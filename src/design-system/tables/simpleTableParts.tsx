// Plain table elements for the figures of reports: labels on the left, figures on the right.
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./simpleTableParts.module.css";

export const SimpleTable = ({ className, ...table }: ComponentProps<"table">) => (
  <table className={clsx(styles.table, className)} {...table} />
);

export const SimpleTr = (row: ComponentProps<"tr">) => <tr {...row} />;

export const SimpleTh = ({ className, ...cell }: ComponentProps<"th">) => (
  <th className={clsx(styles.cell, className)} {...cell} />
);

export const SimpleTd = ({ className, ...cell }: ComponentProps<"td">) => (
  <td className={clsx(styles.cell, styles.data, className)} {...cell} />
);

export const SimpleHr = ({ className, ...rule }: ComponentProps<"hr">) => (
  <hr className={clsx(styles.rule, className)} {...rule} />
);
