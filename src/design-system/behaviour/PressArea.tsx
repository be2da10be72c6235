import clsx from "clsx";
import { type ComponentProps, type MouseEvent, useId } from "react";
import { isMeantFor } from "./isMeantFor.ts";
import styles from "./PressArea.module.css";

export type PressAreaProps = ComponentProps<"div"> & { onPress: () => void };

/**
 * A card or a row that is pressed as a whole, and may hold controls of its own, which keep their presses to
 * themselves. It is named by `aria-label` or `aria-labelledby`, else by all that it shows.
 */
export function PressArea(props: PressAreaProps) {
  const ownId = useId();
  const { onPress, id = ownId, className, children, "aria-label": label, ...rest } = props;
  const { "aria-labelledby": labelledBy = label ? undefined : id, ...attributes } = rest;
  // The button is there for the keyboard and for screen readers; its click arrives at the area like any other.
  const area = {
    ...attributes,
    id,
    onClick: (event: MouseEvent<HTMLElement>) => isMeantFor(event) && onPress(),
  };
  return (
    <div className={clsx(styles.area, className)} {...area}>
      <button type="button" className={styles.press} aria-label={label} aria-labelledby={labelledBy} />
      {children}
    </div>
  );
}
