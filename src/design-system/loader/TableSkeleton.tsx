/*
 * Fills a table's place with rows of large skeletons when only rough counts are given; `style`
 * goes to the frame around them.
 */
import type { CSSProperties } from "react";
import { Skeleton } from "./Skeleton.tsx";
import styles from "./SkeletonGroup.module.css";

export type TableSkeletonProps = {
  tableSkeletonRows?: number;
  tableSkeletonColumns?: number;
  rowHeight?: CSSProperties["height"];
  style?: CSSProperties;
};

export function TableSkeleton(props: TableSkeletonProps) {
  // The defaults make 4 rows of 8, so 32 skeletons. Counts must be whole and not negative, or
  // `Array(n)` throws.
  const { tableSkeletonRows = 4, tableSkeletonColumns = 8, rowHeight = "auto", style } = props;
  return (
    <div className={styles.lines} style={style}>
      {[...Array(tableSkeletonRows).keys()].map((row) => (
        <div key={row} className={styles.line} style={{ height: rowHeight }}>
          {[...Array(tableSkeletonColumns).keys()].map((column) => (
            <Skeleton key={column} size="large" />
          ))}
        </div>
      ))}
    </div>
  );
}
