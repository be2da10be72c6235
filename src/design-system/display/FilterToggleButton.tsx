/*
 * A button that flips an open state held by its owner, drawn either as a label with a chevron or
 * as a filter icon alone. Both forms expose the state through aria-expanded and carry a dot while
 * something is filtered, so filters in force can be noticed even when they are hidden.
 */
import { Chevron } from "../buttons/Chevron.tsx";
import { IconButton } from "../buttons/IconButton.tsx";
import { Text } from "../typography/Text.tsx";
import { DotIndicator } from "./DotIndicator.tsx";
import styles from "./FilterToggleButton.module.css";

export type FilterToggleButtonProps = {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  /** "collapse" is an icon, which the label explains. */
  variant?: "default" | "collapse";
  label: string;
  /** Something is filtered, be the filters shown or not. */
  hasFilters?: boolean;
};

/** Opens and closes the filters of a list. */
export function FilterToggleButton(props: FilterToggleButtonProps) {
  const { isOpen, setOpen, variant, label, hasFilters } = props;
  // Works from the isOpen of this render: an owner that does not pass the new state back gets the
  // same request again with the next press.
  const toggle = () => setOpen(!isOpen);
  if (variant === "collapse") {
    return (
      <span className={styles.place}>
        <IconButton
          iconName="filter"
          $size="small"
          isActive={isOpen}
          aria-expanded={isOpen}
          buttonName={label}
          onPress={toggle}
        />
        {hasFilters && <DotIndicator className={styles.overIcon} />}
      </span>
    );
  }
  return (
    <span className={styles.place}>
      <IconButton aria-expanded={isOpen} onPress={toggle}>
        <Text $preset="h5">{label}</Text>
        <Chevron isOpen={isOpen} />
      </IconButton>
      {hasFilters && <DotIndicator className={styles.overLabel} />}
    </span>
  );
}
