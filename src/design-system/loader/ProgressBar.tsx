import styles from "./ProgressBar.module.css";

export interface ProgressBarProps {
  label: string;
  /** Undefined while it is not known. */
  percent: number | undefined;
}

/** A bar that shows nothing looks stuck. */
const UNKNOWN_PERCENT = 5;

/** How far a job has come. */
export function ProgressBar({ label, percent }: ProgressBarProps) {
  return (
    <div role="progressbar" aria-label={label} aria-valuenow={percent} className={styles.track}>
      <div className={styles.fill} style={{ width: `${percent ?? UNKNOWN_PERCENT}%` }} />
    </div>
  );
}
