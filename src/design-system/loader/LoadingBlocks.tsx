import clsx from "clsx";
import { Stack } from "../layout/Stack.tsx";
import styles from "./LoadingBlocks.module.css";
import { Skeleton } from "./Skeleton.tsx";

/** Stands for a page whose look is not known yet. */
export function LoadingBlocks() {
  return (
    <Stack>
      <div className={clsx(styles.row, styles.short)}>
        <Skeleton expand />
      </div>
      <div className={clsx(styles.row, styles.tall)}>
        <Skeleton expand />
      </div>
    </Stack>
  );
}
