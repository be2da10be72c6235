/*
 * Draws a message for an empty place from an optional picture, title, text and actions. The
 * variant picks an entry of LOOKS, which sets the class and the text presets. The result is one
 * block of props that goes either to a plain div or to a press area, so both show the same
 * content.
 */
import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { PressArea } from "../behaviour/PressArea.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import type { TextPreset } from "../typography/textAttributes.ts";
import styles from "./EmptyState.module.css";

export type EmptyStateProps = {
  variant?: keyof typeof LOOKS;
  /** For a whole page: what it will hold. */
  iconName?: IconName | undefined;
  /**
   * Left out in the listbox and selected-items looks, which have no title preset.
   */
  title?: ReactNode;
  /** The text. */
  children?: ReactNode;
  /**
   * Not drawn in the listbox look.
   */
  actions?: ReactNode;
  style?: CSSProperties;
  /** These two are for selected items. */
  isInvalid?: boolean;
  onPress?: () => void;
};

interface Look {
  className?: string | undefined;
  /** Without one, the look has no title. */
  title?: TextPreset;
  text: TextPreset;
}

/**
 * The check by satisfies keeps the exact keys, and the variant type is taken from them: an entry
 * added here is at once a new variant.
 */
const LOOKS = {
  default: { title: "h5", text: "p" },
  listbox: { className: styles.listbox, text: "subtitle" },
  table: { title: "h5", text: "p" },
  "selected-items": { className: styles.choice, text: "p" },
  small: { className: styles.small, title: "subtitle", text: "p" },
  "full-page": { className: styles.fullPage, title: "h2", text: "p" },
} satisfies Record<string, Look>;

const PICTURE_SIZE = { width: 44, height: 44 };

/** Stands where there is nothing to show, and says why or what to do. */
export function EmptyState(props: EmptyStateProps) {
  const { variant = "default", iconName, title, children, actions, isInvalid, onPress } = props;
  // The annotation lets className and title be read as optional, though some entries lack them.
  const look: Look = LOOKS[variant];
  const block = {
    className: clsx(styles.state, look.className),
    style: props.style,
    children: (
      <>
        {iconName && (
          <div className={styles.picture}>
            <Icon iconName={iconName} color="brand" style={PICTURE_SIZE} />
          </div>
        )}
        {title && look.title && (
          <Text $preset={look.title} $colorTheme={variant === "full-page" ? "default" : "subtle"}>
            {title}
          </Text>
        )}
        {children && (
          <Text $preset={look.text} $colorTheme={isInvalid ? "danger" : "subtle"}>
            {children}
          </Text>
        )}
        {actions && variant !== "listbox" && <div className={styles.actions}>{actions}</div>}
      </>
    ),
  };
  // Needs both the look and a handler; in the other looks onPress has no effect.
  if (variant !== "selected-items" || !onPress) return <div {...block} />;
  // An accessible name has to be a string, so richer content leaves the label unset.
  const name = typeof children === "string" ? children : undefined;
  return <PressArea {...block} onPress={onPress} aria-label={name} />;
}
