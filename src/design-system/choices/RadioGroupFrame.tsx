/*
 * Holds the selection of a radio group and gives its parts their accessibility attributes. One
 * state object feeds both useRadioGroup and RadioGroupStateContext, through which the options find
 * their group. Options must therefore be rendered as children of the frame.
 */
import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { type AriaRadioGroupProps, useRadioGroup } from "react-aria/useRadioGroup";
import { useRadioGroupState } from "react-stately/useRadioGroupState";
import { RadioGroupStateContext } from "./RadioGroupStateContext.ts";
import type { RadioItem } from "./RadioItem.ts";
import styles from "./radio.module.css";

/**
 * Options come as items instead of children, and orientation is left to the types that offer it.
 */
export type RadioGroupBaseProps = Omit<AriaRadioGroupProps, "children" | "orientation"> & {
  items: readonly RadioItem[];
  /** Shown while the group is invalid. */
  errorMessage?: ReactNode;
};

export type RadioGroupFrameProps = RadioGroupBaseProps & {
  orientation?: "vertical" | "horizontal";
  className?: string | undefined;
  listClass: string | undefined;
  listStyle?: CSSProperties | undefined;
  /** The options. */
  children: ReactNode;
};

/** Label, help and error around the options of either kind. */
export function RadioGroupFrame(props: RadioGroupFrameProps) {
  const { label, description, errorMessage, children, className, listClass, listStyle } = props;
  const state = useRadioGroupState(props);
  // A visible label or aria-labelledby suppresses aria-label, which would otherwise compete with
  // it as the name. Without any of the three, the name is "chooseone".
  const { radioGroupProps, labelProps, descriptionProps, errorMessageProps, isInvalid } = useRadioGroup(
    {
      ...props,
      "aria-label": label || props["aria-labelledby"] ? undefined : (props["aria-label"] ?? "chooseone"),
    },
    state,
  );
  // isInvalid is what the hook returns, not the bare prop. An errorMessage alone does not make the
  // group invalid.
  return (
    <div {...radioGroupProps} className={clsx(styles.group, className)}>
      {label && (
        <span {...labelProps} className={styles.groupLabel}>
          {label}
        </span>
      )}
      <div className={listClass} style={listStyle}>
        <RadioGroupStateContext value={state}>{children}</RadioGroupStateContext>
      </div>
      {description && (
        <div {...descriptionProps} className={styles.description}>
          {description}
        </div>
      )}
      {isInvalid && errorMessage && (
        <div {...errorMessageProps} className={styles.error}>
          {errorMessage}
        </div>
      )}
    </div>
  );
}
