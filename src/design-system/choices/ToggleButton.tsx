/*
 * Draws a button that tells its state by `aria-pressed` and flips it on a press. An owner may pass
 * the state in, as a row does whose words switch it, too.
 */
import clsx from "clsx";
import type { AriaToggleButtonProps } from "react-aria/useToggleButton";
import { type ToggleState, useToggleState } from "react-stately/useToggleState";
import { useButtonPress } from "../buttons/useButtonPress.ts";
import styles from "./ToggleButton.module.css";

export type ToggleButtonProps = Omit<
  AriaToggleButtonProps<"button">,
  "children" | "elementType" | "onPress"
> & {
  /** For an owner that keeps the state itself. */
  state?: ToggleState;
};

/** Switches something on and off. */
export function ToggleButton({ state: outsideState, ...props }: ToggleButtonProps) {
  // Hooks must run in the same order in each render, so this one is called even when the owner's
  // state takes its place.
  const ownState = useToggleState(props);
  const state = outsideState ?? ownState;
  const { ref, buttonProps } = useButtonPress({
    ...props,
    "aria-label": props["aria-label"] ?? (props["aria-labelledby"] ? undefined : "toggle"),
    "aria-pressed": state.isSelected,
    onPress: state.toggle,
  });
  return (
    <button {...buttonProps} ref={ref} className={clsx(styles.track, state.isSelected && styles.on)}>
      <span className={styles.knob} />
    </button>
  );
}
