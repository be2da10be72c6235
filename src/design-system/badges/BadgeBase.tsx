/*
 * Draws a badge from plain inputs: a loader, an icon and a text, in that order and each only if
 * given. With `onClick` the content sits in a button, and with `onRemove` a second button follows
 * it. Both buttons lie side by side in one span, since a button may not hold another.
 */
import clsx from "clsx";
import type { MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { Loader } from "../loader/Loader.tsx";
import styles from "./BadgeBase.module.css";

export type BadgeBaseProps = {
  label?: string | number | undefined;
  /** A text key, which goes before `label`. */
  i18nLabel?: string | undefined;
  iconName?: IconName | undefined;
  /**
   * Also sets the size of the icon; "medium" if left out.
   */
  size?: "xsmall" | "small" | "medium" | "large";
  /**
   * The three colours go into the inline style, so a CSS variable or `color-mix` works too. One
   * that is left out leaves the stylesheet's colour.
   */
  customBackgroundColor?: string | undefined;
  customFontColor?: string | undefined;
  customBorderColor?: string | undefined;
  onClick?: ((event: MouseEvent<HTMLElement>) => void) | undefined;
  /** Draws a remove mark. Its click reaches `onClick` as well, unless its propagation is stopped. */
  onRemove?: ((event: MouseEvent<HTMLElement>) => void) | undefined;
  /**
   * Goes to the inner button if there is an `onClick`, else to the span, so that a badge is not
   * two stops for the Tab key.
   */
  tabIndex?: number;
  /** Only fades the badge. */
  isDisabled?: boolean;
  /**
   * The loader goes before the icon and the text and does not replace them.
   */
  isLoading?: boolean;
  "data-tag"?: string;
};

export function BadgeBase(props: BadgeBaseProps) {
  const { label, i18nLabel, iconName, size = "medium", onClick, onRemove, tabIndex } = props;
  // Hundreds of badges on a calendar are bare icons, and to look a text up takes as long as all the rest.
  const text = i18nLabel ? <TranslatedLabel i18nLabel={i18nLabel} /> : label;
  const content = (
    <>
      {props.isLoading && <Loader />}
      {iconName && <Icon iconName={iconName} size={size} downSize />}
      {text}
    </>
  );

  // The remove mark lies beside the press button, not in it, so its click would not bubble there;
  // `onClick` is called by hand. `onRemove` has to run first, as it may stop the propagation.
  function remove(event: MouseEvent<HTMLElement>) {
    onRemove?.(event);
    if (!event.isPropagationStopped()) onClick?.(event);
  }

  return (
    <span
      data-tag={props["data-tag"]}
      tabIndex={onClick ? undefined : tabIndex}
      className={clsx(
        styles.badge,
        styles[size],
        text === undefined && styles.iconOnly,
        props.isDisabled && styles.disabled,
      )}
      style={{
        color: props.customFontColor,
        background: props.customBackgroundColor,
        borderColor: props.customBorderColor,
      }}
    >
      {onClick ? (
        <button type="button" className={styles.press} tabIndex={tabIndex} onClick={onClick}>
          {content}
        </button>
      ) : (
        content
      )}
      {onRemove && <RemoveMark label={label} i18nLabel={i18nLabel} onClick={remove} />}
    </span>
  );
}

/**
 * A component of its own because a hook may not be called conditionally: this way `useTranslation`
 * runs only for badges with a text key.
 */
function TranslatedLabel({ i18nLabel }: { i18nLabel: string }) {
  const { t } = useTranslation();
  return t(i18nLabel);
}

function RemoveMark({
  label = "",
  i18nLabel,
  onClick,
}: Pick<BadgeBaseProps, "label" | "i18nLabel" | "onClick">) {
  const { t } = useTranslation();
  // Names the badge as well, as in "Remove Colour", so that several marks can be told apart by
  // screen readers. The empty default of `label` keeps "undefined" out of the name of a bare icon.
  const name = `${t("Remove")} ${i18nLabel ? t(i18nLabel) : label}`;
  return (
    <button type="button" className={styles.remove} aria-label={name} onClick={onClick}>
      <Icon iconName="close" size="xsmall" downSize />
    </button>
  );
}
