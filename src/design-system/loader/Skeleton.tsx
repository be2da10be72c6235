import clsx from "clsx";
import type { CSSProperties } from "react";
import type { LoaderSize } from "./LoaderSize.ts";
import sizes from "./loaderSize.module.css";
import styles from "./Skeleton.module.css";

export type SkeletonProps = {
  size?: LoaderSize;
  /** Takes most of the height that there is. */
  expand?: boolean;
  /** In pixels; goes before `expand` and `size`. */
  skeletonMinHeight?: number;
  skeletonWidthPercentage?: number;
  style?: CSSProperties;
};

/** Keeps the place of something that is on its way. */
export function Skeleton(props: SkeletonProps) {
  const { size = "small", expand, skeletonMinHeight, skeletonWidthPercentage, style } = props;
  return (
    <div
      aria-hidden
      className={clsx(styles.skeleton, sizes[size], expand && styles.expand)}
      style={{
        width: skeletonWidthPercentage === undefined ? undefined : `${skeletonWidthPercentage}%`,
        height: skeletonMinHeight,
        // Among taller neighbours in a page that scrolls it would shrink to a line.
        minHeight: skeletonMinHeight,
        ...style,
      }}
    />
  );
}
