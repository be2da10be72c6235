/*
 * Draws placeholder tiles, three by default, each holding a medium and a large skeleton. The count
 * must be whole and not negative, or `Array(n)` throws.
 */
import type { CSSProperties } from "react";
import { Skeleton } from "./Skeleton.tsx";
import styles from "./SkeletonGroup.module.css";

export type TilesSkeletonProps = { tilesCount?: number; style?: CSSProperties };

export function TilesSkeleton({ tilesCount = 3, style }: TilesSkeletonProps) {
  return (
    <div className={styles.tiles} style={style}>
      {[...Array(tilesCount).keys()].map((tile) => (
        <div key={tile} className={styles.tile}>
          <Skeleton size="medium" />
          <Skeleton size="large" />
        </div>
      ))}
    </div>
  );
}
