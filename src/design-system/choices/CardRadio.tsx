/*
 * Shows one radio option as a card that is a label as a whole, so a press anywhere on it reaches
 * the input inside.
 */
import clsx from "clsx";
import type { CSSProperties } from "react";
import { Text } from "../typography/Text.tsx";
import type { RadioItem } from "./RadioItem.ts";
import styles from "./radio.module.css";
import { useRadioItem } from "./useRadioItem.ts";

export type CardRadioProps = RadioItem & {
  /** The card alone shows the choice. */
  hideRadio?: boolean | undefined;
  width: CSSProperties["width"];
};

/**
 * hideRadio adds a class and leaves the input rendered. The disabled look wins over the checked
 * one on a selected card.
 */
export function CardRadio({ hideRadio, width, ...item }: CardRadioProps) {
  const { labelProps, inputProps, isSelected, isDisabled, text } = useRadioItem(item);
  return (
    <label
      {...labelProps}
      className={clsx(
        styles.card,
        isDisabled ? styles.disabledCard : isSelected && styles.checkedCard,
        hideRadio && styles.withoutCircle,
      )}
      style={{ width }}
    >
      <input {...inputProps} className={styles.circle} />
      {item.render ?? <Text $preset="pLarge">{text}</Text>}
    </label>
  );
}
