/*
 * Draws an icon and a label through `ButtonBase`, with the icon filled while `isActive` is set.
 */
import { Icon } from "../icons/Icon.tsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

/** An icon over a label, in a row of its like. */
export function TileButton(props: ButtonProps) {
  const { iconName, $size = "medium", $color = "neutral", isActive, children } = props;
  // `$color` has to come after the spread, or a "default" from the caller would undo the change to
  // "neutral".
  return (
    <ButtonBase
      {...props}
      $color={$color === "default" ? "neutral" : $color}
      look={styles.tile}
      content={
        <>
          <Icon iconName={iconName} size={$size} variant={isActive ? "solid" : "outline"} />
          {children}
        </>
      }
    />
  );
}
