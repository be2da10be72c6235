import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { PressArea } from "../../behaviour/PressArea.tsx";
import styles from "./DataCard.module.css";

export type DataCardProps = {
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  className?: string | undefined;
  style?: CSSProperties | undefined;
  onPress?: (() => void) | undefined;
  "aria-label"?: string | undefined;
};

/** The frame of the cards on dashboards: it fills its place, and its content what header and footer leave. */
export function DataCard({ header, children, footer, className, onPress, ...attributes }: DataCardProps) {
  const card = {
    ...attributes,
    className: clsx(styles.card, className),
    children: (
      <>
        {header && <div className={styles.header}>{header}</div>}
        <div className={styles.content}>{children}</div>
        {footer && <div className={styles.footer}>{footer}</div>}
      </>
    ),
  };
  return onPress ? <PressArea {...card} onPress={onPress} /> : <div {...card} />;
}
