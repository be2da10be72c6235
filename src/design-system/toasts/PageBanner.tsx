/*
 * Draws a coloured banner with an icon, texts, optional actions and a close button. It keeps no
 * state: closing only calls onDismiss, and the caller then has to set isVisible to false or stop
 * drawing it. The status element around it stays in place either way, so that a banner which
 * appears later is announced.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ToastColor } from "../../core/toasts/ToastItem.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./PageBanner.module.css";
import colors from "./toast.module.css";

export type PageBannerProps = {
  title?: ReactNode;
  description?: ReactNode;
  color?: ToastColor;
  size?: "small" | "large";
  iconName?: IconName;
  /** In a row of their own, below the texts. */
  actions?: ReactNode;
  /**
   * True by default, but the close button also needs onDismiss; without a handler there is none.
   */
  dismissable?: boolean;
  onDismiss?: () => void;
  /**
   * False empties the status element and leaves it in the page. To remove the component instead
   * would take that element away too.
   */
  isVisible?: boolean;
  children?: ReactNode;
};

/** Tells something about the whole page, over its full width. */
export function PageBanner(props: PageBannerProps) {
  const { title, description, color = "information", size, iconName, actions, children } = props;
  const { dismissable = true, onDismiss, isVisible = true } = props;
  const { t } = useTranslation();
  // A size left out looks the same as "small".
  const isLarge = size === "large";
  const banner = (
    <div className={clsx(styles.banner, colors[color], isLarge && styles.large)}>
      <div className={styles.row}>
        <Icon iconName={iconName} />
        <div className={styles.content}>
          {title && <Text $preset={isLarge ? "h5" : "pLarge"}>{title}</Text>}
          {description && (
            <Text $preset={isLarge ? "p" : "subtitle"} $colorTheme="default">
              {description}
            </Text>
          )}
          {children}
        </div>
        {dismissable && onDismiss && (
          <IconButton
            className={styles.close}
            iconName="close"
            extraTouchPadding
            aria-label={t("Close")}
            onPress={onDismiss}
          />
        )}
      </div>
      {actions && <div className={styles.actions}>{actions}</div>}
    </div>
  );
  // There also while it is empty, because screen readers tell what changes in it.
  return <div role="status">{isVisible && banner}</div>;
}
