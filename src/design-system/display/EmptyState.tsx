import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { PressArea } from "../behaviour/PressArea.tsx";
import { Text } from "../typography/Text.tsx";
import type { TextPreset } from "../typography/textAttributes.ts";
import styles from "./EmptyState.module.css";

export type EmptyStateProps = {
  variant?: "default" | "listbox" | "table" | "selected-items" | "small" | "full-page";
  title?: ReactNode;
  /** The text. */
  children?: ReactNode;
  actions?: ReactNode;
  style?: CSSProperties;
  /** These two are for selected items. */
  isInvalid?: boolean;
  onPress?: () => void;
};

const PRESETS: Record<string, { title: TextPreset; text: TextPreset }> = {
  small: { title: "subtitle", text: "p" },
  "full-page": { title: "h2", text: "p" },
  listbox: { title: "subtitle", text: "subtitle" },
};

/** Stands where there is nothing to show, and says why or what to do. */
export function EmptyState(props: EmptyStateProps) {
  const { variant = "default", title, children, actions, isInvalid, onPress } = props;
  const preset = PRESETS[variant] ?? { title: "h5", text: "p" };
  const isChoice = variant === "selected-items";
  const block = {
    className: clsx(styles.state, styles[variant]),
    style: props.style,
    children: (
      <>
        {title && !isChoice && variant !== "listbox" && (
          <Text $preset={preset.title} $colorTheme={variant === "full-page" ? "default" : "subtle"}>
            {title}
          </Text>
        )}
        {children && (
          <Text $preset={preset.text} $colorTheme={isInvalid ? "danger" : "subtle"}>
            {children}
          </Text>
        )}
        {actions && variant !== "listbox" && <div className={styles.actions}>{actions}</div>}
      </>
    ),
  };
  if (!isChoice || !onPress) return <div {...block} />;
  const name = typeof children === "string" ? children : undefined;
  return <PressArea {...block} onPress={onPress} aria-label={name} />;
}
