import clsx from "clsx";
import { type ReactNode, useId } from "react";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./hub.module.css";

export interface HubPanelProps {
  title: string;
  description: string;
  actions: ReactNode;
  isWide?: boolean;
  isLoading: boolean;
  error: Error | null;
  onRetry: () => unknown;
  /** Given when the list has nothing to show. A list that could not be read is not called empty. */
  emptyState: ReactNode;
  children: ReactNode;
}

export function HubPanel(props: HubPanelProps) {
  const { isLoading, error, emptyState } = props;
  const titleId = useId();
  const content = emptyState ? !error && emptyState : props.children;
  return (
    <section aria-labelledby={titleId} className={clsx(styles.panel, props.isWide && styles.wide)}>
      <div className={styles.head}>
        <div className={styles.words}>
          <Text id={titleId} $preset="h4" role="heading" aria-level={2}>
            {props.title}
          </Text>
          <Text $preset="subtitle">{props.description}</Text>
        </div>
        {props.actions}
      </div>
      <ReadingFailure failure={error} onRetry={props.onRetry} />
      {isLoading ? <Skeleton skeletonMinHeight={160} /> : content}
    </section>
  );
}
