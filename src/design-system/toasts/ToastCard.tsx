import clsx from "clsx";
import { useState } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { useFocusWithin } from "react-aria/useFocusWithin";
import { useHover } from "react-aria/useHover";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { ToastContent } from "./ToastContent.tsx";
import { ToastCountdown } from "./ToastCountdown.tsx";
import styles from "./toast.module.css";

export type ToastCardProps = ToastItem & {
  /** Another one gives the toast its full time again. */
  countKey?: string;
};

/** Runs its `onAction` by itself after a while, but not as long as somebody points at it or has the focus in it. */
export function ToastCard({ countKey, ...toast }: ToastCardProps) {
  const { color = "neutral", size, position, onAction, hideClose } = toast;
  const [hasFocus, setFocus] = useState(false);
  const { focusWithinProps } = useFocusWithin({ onFocusWithinChange: setFocus });
  // One that rises under a resting pointer is not pointed at: it would cover the button just pressed for good.
  const [hasMoved, setMoved] = useState(false);
  const { hoverProps, isHovered } = useHover({});
  return (
    <div
      role="alert"
      className={clsx(
        styles.message,
        styles.toast,
        styles[color],
        size === "small" && styles.small,
        position === "fixed-bottom-right" && styles.inCorner,
        position === "fixed-top" && styles.acrossTop,
      )}
      {...mergeProps(hoverProps, focusWithinProps)}
      onPointerMove={() => setMoved(true)}
    >
      <ToastContent
        {...toast}
        hasProgress={toast.progress !== undefined || toast.indeterminateProgress === true}
      />
      {onAction && !hideClose && !(isHovered && hasMoved) && !hasFocus && (
        <ToastCountdown key={countKey} onEnd={onAction} />
      )}
    </div>
  );
}
