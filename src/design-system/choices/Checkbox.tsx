/*
 * Draws a checkbox as an SVG beside a real input, which React Aria's useCheckbox ties to the state
 * from useToggleState. The same props reach both hooks, so the checkbox can be controlled or keep
 * its own state. The description stands outside the label and is linked by id, which keeps it out
 * of the checkbox's name.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useId, useRef } from "react";
import { type AriaCheckboxProps, useCheckbox } from "react-aria/useCheckbox";
import { useToggleState } from "react-stately/useToggleState";
import { Text } from "../typography/Text.tsx";
import styles from "./Checkbox.module.css";
import { ignoreDisabledPress } from "./ignoreDisabledPress.ts";

export type CheckboxProps = AriaCheckboxProps & {
  /** Stands below the label. */
  description?: ReactNode;
  style?: CSSProperties;
};

export function Checkbox(props: CheckboxProps) {
  const { children, description, isIndeterminate, isInvalid, style } = props;
  const input = useRef<HTMLInputElement>(null);
  const descriptionId = useId();
  // The two aria entries must follow the spread to win over the caller's. A description replaces
  // the caller's aria-describedby and is not added to it.
  const { labelProps, inputProps, isSelected, isDisabled } = useCheckbox(
    {
      ...props,
      "aria-label": nameOf(props),
      "aria-describedby": description ? descriptionId : props["aria-describedby"],
    },
    useToggleState(props),
    input,
  );
  // Indeterminate wins over selected: the dash is drawn instead of the tick, and the checked class
  // is withheld.
  return (
    <div className={styles.checkbox}>
      <label
        {...ignoreDisabledPress(labelProps, isDisabled)}
        className={clsx(styles.row, !children && styles.bare, isDisabled && styles.disabled)}
        style={style}
      >
        <input {...ignoreDisabledPress(inputProps, isDisabled)} ref={input} className={styles.input} />
        <svg
          aria-hidden
          viewBox="0 0 24 24"
          className={clsx(
            styles.square,
            isSelected && !isIndeterminate && styles.checked,
            isInvalid && styles.invalid,
          )}
        >
          <rect x="2.5" y="2.5" width="19" height="19" rx="7.5" />
          {isIndeterminate ? <path d="M7 12h10" /> : isSelected && <path d="m7.5 12.5 3 3 6-6.5" />}
        </svg>
        <Words>{children}</Words>
      </label>
      {description && (
        <div id={descriptionId} className={styles.description}>
          <Words>{description}</Words>
        </div>
      )}
    </div>
  );
}

/**
 * Other nodes are left as they are, so they bring their own typography.
 */
const Words = ({ children }: { children: ReactNode }) =>
  typeof children === "string" ? <Text>{children}</Text> : children;

/** A label that can be read names the checkbox, whatever else it is called. */
function nameOf({ children, "aria-label": label, "aria-labelledby": labelledBy }: CheckboxProps) {
  // With the text "Show the price" an aria-label is dropped, so the name matches what is seen.
  if (typeof children === "string") return undefined;
  // The fallback "checkbox" is used when there is no aria-label, no content and no
  // aria-labelledby.
  return label ?? (children || labelledBy ? undefined : "checkbox");
}
