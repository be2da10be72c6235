import { useState } from "react";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { Button } from "../buttons/Button.tsx";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { StackedToast } from "./StackedToast.tsx";
import { standAboveDocked } from "./standAboveDocked.ts";
import { ToastPile } from "./ToastPile.tsx";
import styles from "./ToastStack.module.css";
import { useShownToasts } from "./useShownToasts.ts";

export type ToastStackProps = {
  /** The oldest first. */
  toasts: readonly ToastItem[];
  /** On small screens every stack lies across the top. */
  position?: "fixed-bottom-right" | "fixed-top" | "mobile" | "inline";
  onToastRemoved?: (toastId: string) => void;
};

/** Draws the toasts of a list and tells the owner of the list which are to go. */
export function ToastStack({ toasts, position, onToastRemoved }: ToastStackProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isExpanded, setExpanded] = useState(false);
  const { shown, dropFaded } = useShownToasts(toasts);
  if (shown.length === 0) return null;

  const isAcrossTop = isSmallScreen || position === "fixed-top";
  const isInCorner = !isAcrossTop && position === "fixed-bottom-right";
  const isPile = isAcrossTop && !isExpanded && toasts.length > 1;
  const drawn = shown.map(({ toast, isLeaving }) => (
    <StackedToast
      key={toast.toastId}
      toast={{
        ...toast,
        size: toast.size ?? (isSmallScreen ? "small" : undefined),
        // The stack has the say: two toasts in the same corner would cover each other.
        position: isAcrossTop ? "fixed-top" : "inline",
        onAction: () => {
          toast.onAction?.();
          toast.onToastRemoved?.();
          onToastRemoved?.(toast.toastId);
        },
      }}
      isLeaving={isLeaving}
      onFaded={() => dropFaded(toast.toastId)}
      // Whoever gets one more to read gets more time for all of them.
      countKey={`${toasts.map(({ toastId }) => toastId)} ${isExpanded}`}
    />
  ));

  const place = isAcrossTop ? styles.acrossTop : isInCorner && styles.inCorner;
  const stack = (
    <div>
      {isPile ? (
        <ToastPile toasts={toasts} onExpand={() => setExpanded(true)}>
          {drawn.slice(shown.findLastIndex(({ isLeaving }) => !isLeaving))}
        </ToastPile>
      ) : (
        <>
          {isAcrossTop && toasts.length > 1 && (
            <Button $size="small" className={styles.collapse} onPress={() => setExpanded(false)}>
              {t("Collapse")}
            </Button>
          )}
          {isAcrossTop ? drawn.toReversed() : drawn}
        </>
      )}
    </div>
  );
  return place ? createPortal(stack, findToastPlace(place)) : stack;
}

/**
 * All stacks of a page share one place and stand one below the other there: in the same corner they would cover each
 * other. It belongs to no page and no frame, so a toast outlives the step from one to the next.
 */
function findToastPlace(className: string): Element {
  const [known] = document.getElementsByClassName(className);
  if (known) return known;
  const place = document.createElement("div");
  place.className = className;
  place.style.zIndex = String(OVERLAY_Z_INDEX.appPopover);
  // A message about what happens in a dialog can be read and closed while the dialog is open.
  place.dataset.reactAriaTopLayer = "true";
  if (className === styles.inCorner) standAboveDocked(place);
  return document.body.appendChild(place);
}
