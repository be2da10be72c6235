/*
 * Draws the bar of a toast and an optional label below it, either filled to a share or endless,
 * when the stylesheet alone shapes the fill.
 */
import clsx from "clsx";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { Text } from "../typography/Text.tsx";
import styles from "./toast.module.css";

export type ToastProgressProps = Pick<ToastItem, "progress" | "indeterminateProgress" | "progressLabel"> & {
  labelledBy: string;
};

export function ToastProgress(props: ToastProgressProps) {
  // A missing `progress` counts as 0.
  const { progress = 0, indeterminateProgress: isEndless, progressLabel, labelledBy } = props;
  // Kept within 0 to 100, so 150 fills the bar exactly and -5 leaves it empty.
  const percent = Math.min(100, Math.max(0, progress));
  // Leaving out `aria-valuenow` is how a progressbar tells assistive technology that its share is
  // unknown.
  return (
    <>
      <div
        role="progressbar"
        aria-labelledby={labelledBy}
        aria-valuenow={isEndless ? undefined : percent}
        className={styles.track}
      >
        <div
          className={clsx(styles.fill, isEndless && styles.endless)}
          style={isEndless ? undefined : { width: `${percent}%` }}
        />
      </div>
      {progressLabel && (
        <Text $preset="pSmall" $colorTheme="subtle" aria-live="off">
          {progressLabel}
        </Text>
      )}
    </>
  );
}
