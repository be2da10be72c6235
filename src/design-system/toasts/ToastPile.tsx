import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { Badge } from "../badges/Badge.tsx";
import { PressArea } from "../behaviour/PressArea.tsx";
import styles from "./ToastStack.module.css";
import colors from "./toast.module.css";

/** How many toasts of a pile can be seen: the one on top, and the edges of those below it. */
export const TOAST_STACK_VISIBLE_COUNT = 3;

export type ToastPileProps = {
  toasts: readonly ToastItem[];
  onExpand: () => void;
  /** The newest toast. */
  children: ReactNode;
};

/** The newest toast over the edges of older ones. Pressed, it makes room for all. */
export function ToastPile({ toasts, onExpand, children }: ToastPileProps) {
  const { t } = useTranslation();
  const below = toasts.slice(-TOAST_STACK_VISIBLE_COUNT, -1);
  return (
    <PressArea
      className={styles.pile}
      aria-label={t("ExpandNotifications", { count: toasts.length })}
      onPress={onExpand}
    >
      {below.map(({ toastId, color = "neutral" }) => (
        <div key={toastId} className={clsx(styles.edge, colors.message, colors.toast, colors[color])} />
      ))}
      {children}
      <span className={styles.more}>
        <Badge preset="neutral" size="xsmall" label={`+${toasts.length - 1}`} />
      </span>
    </PressArea>
  );
}
