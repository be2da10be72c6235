/*
 * Shows one radio option as a label around its input, with state and attributes from useRadioItem;
 * the item's render, when given, takes the place of its text.
 */
import clsx from "clsx";
import { Text } from "../typography/Text.tsx";
import type { RadioItem } from "./RadioItem.ts";
import styles from "./radio.module.css";
import { useRadioItem } from "./useRadioItem.ts";

export function Radio(item: RadioItem) {
  const { labelProps, inputProps, isDisabled, text } = useRadioItem(item);
  return (
    <label {...labelProps} className={clsx(styles.option, isDisabled && styles.disabled)}>
      <input {...inputProps} className={styles.circle} />
      {item.render ?? <Text $preset="pLarge">{text}</Text>}
    </label>
  );
}
