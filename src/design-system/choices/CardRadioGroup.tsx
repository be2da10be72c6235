/*
 * Lays out card options in a column, in columns or in a scrolling row, while RadioGroupFrame keeps
 * the selection.
 */
import type { CSSProperties } from "react";
import { CardRadio } from "./CardRadio.tsx";
import { type RadioGroupBaseProps, RadioGroupFrame } from "./RadioGroupFrame.tsx";
import styles from "./radio.module.css";

export type CardRadioGroupProps = RadioGroupBaseProps & {
  orientation?: "vertical" | "horizontal" | "horizontal-with-scroll";
  hideRadio?: boolean;
  cardWidth?: CSSProperties["width"];
  /** Of the list of cards. */
  style?: CSSProperties;
};

const LISTS = {
  vertical: styles.column,
  horizontal: styles.columns,
  "horizontal-with-scroll": styles.scrollingRow,
};

/** Options that are cards, to be pressed anywhere. */
export function CardRadioGroup(props: CardRadioGroupProps) {
  // The defaults also apply to an explicit undefined, so such a cardWidth still gives "100%".
  const { orientation = "vertical", hideRadio, cardWidth = "100%", style, ...group } = props;
  // The frame knows two directions, so the scrolling row is passed on as "horizontal" and differs
  // by its list class.
  return (
    <RadioGroupFrame
      {...group}
      orientation={orientation === "vertical" ? "vertical" : "horizontal"}
      className={styles.cards}
      listClass={LISTS[orientation]}
      listStyle={style}
    >
      {props.items.map((item) => (
        <CardRadio key={item.value} {...item} hideRadio={hideRadio} width={cardWidth} />
      ))}
    </RadioGroupFrame>
  );
}
