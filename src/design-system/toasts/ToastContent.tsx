/*
 * Lays out what card and banner have in common: icon, texts, progress bar and controls. The
 * wrapper decides through `hasProgress` whether there is a bar. The close button calls the same
 * `onAction` that a card's countdown runs at its end, so both ways of closing take one path.
 */
import { type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import { ToastProgress } from "./ToastProgress.tsx";
import styles from "./toast.module.css";

/**
 * The banner does not set it, so a banner draws no bar even if its toast has a `progress`.
 */
export type ToastContentProps = ToastItem & { hasProgress?: boolean };

export function ToastContent(props: ToastContentProps) {
  const { title, children, iconName, size, moreActions, hideClose, hasProgress } = props;
  const { t } = useTranslation();
  // Keeps the ids of several toasts on one page apart; the bar takes its name from them.
  const id = useId();
  // Only a string gets the text style and the `-text` id. Other nodes are drawn as they are, and
  // the bar is then named by the title alone.
  return (
    <>
      <Icon iconName={iconName} size={size === "small" ? "small" : "medium"} />
      <div className={styles.texts}>
        {hasContent(title) && (
          <Text id={`${id}-title`} $preset={size === "large" ? "h4" : "h5"}>
            {title}
          </Text>
        )}
        {typeof children === "string" ? (
          <Text id={`${id}-text`} $preset={size === "large" ? "pLarge" : "p"}>
            {children}
          </Text>
        ) : (
          children
        )}
        {hasProgress && <ToastProgress {...props} labelledBy={`${id}-title ${id}-text`} />}
      </div>
      {(moreActions || !hideClose) && (
        <div className={styles.controls}>
          {moreActions}
          {!hideClose && (
            <IconButton
              className={styles.close}
              iconName={props.actionIconName ?? "close"}
              $size="small"
              extraTouchPadding
              aria-label={t("Close")}
              onPress={props.onAction}
            />
          )}
        </div>
      )}
    </>
  );
}

/**
 * A title of 0 counts as content; a plain truth test would skip the heading and let React print a
 * bare 0.
 */
const hasContent = (node: ReactNode) => node !== undefined && node !== null && node !== "";
