import clsx from "clsx";
import { useRef } from "react";
import { type AriaToggleButtonProps, useToggleButton } from "react-aria/useToggleButton";
import { type ToggleState, useToggleState } from "react-stately/useToggleState";
import styles from "./ToggleButton.module.css";

export type ToggleButtonProps = Omit<AriaToggleButtonProps<"button">, "children" | "elementType"> & {
  /** For an owner that keeps the state itself. */
  state?: ToggleState;
};

/** Switches something on and off. */
export function ToggleButton({ state: outsideState, ...props }: ToggleButtonProps) {
  const ref = useRef<HTMLButtonElement>(null);
  const ownState = useToggleState(props);
  const state = outsideState ?? ownState;
  const { buttonProps } = useToggleButton(
    { ...props, "aria-label": props["aria-label"] ?? (props["aria-labelledby"] ? undefined : "toggle") },
    state,
    ref,
  );
  return (
    <button {...buttonProps} ref={ref} className={clsx(styles.track, state.isSelected && styles.on)}>
      <span className={styles.knob} />
    </button>
  );
}
