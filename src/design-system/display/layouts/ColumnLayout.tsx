import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import styles from "./layout.module.css";

export type ColumnLayoutProps = {
  /** Goes before everything else. */
  templateColumns?: CSSProperties["gridTemplateColumns"];
  /** Equal ones; fewer where they would get narrower than `minColumnWidth`. */
  columns?: number;
  /** In px; 200 where the number of columns is open. */
  minColumnWidth?: number;
  /** For figures with their labels. */
  $variant?: "text-grid";
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
};

export function ColumnLayout(props: ColumnLayoutProps) {
  const { templateColumns, $variant, className, style, children } = props;
  return (
    <div
      className={clsx(styles.columns, $variant === "text-grid" && styles.textGrid, className)}
      style={{ gridTemplateColumns: templateColumns ?? measureColumns(props), ...style }}
    >
      {children}
    </div>
  );
}

function measureColumns({ columns, minColumnWidth = columns ? 0 : 200 }: ColumnLayoutProps): string {
  const least = `min(${minColumnWidth}px, 100%)`;
  const width = columns ? `max(${least}, 100% / ${columns} - var(--column-gap))` : least;
  return `repeat(auto-fill, minmax(${width}, 1fr))`;
}
