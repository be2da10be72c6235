/*
 * Draws a Radio for each item inside RadioGroupFrame, which holds the selection; the values serve
 * as keys, so they must differ within a group.
 */
import { Radio } from "./Radio.tsx";
import { type RadioGroupBaseProps, RadioGroupFrame } from "./RadioGroupFrame.tsx";
import styles from "./radio.module.css";

export type BasicRadioGroupProps = RadioGroupBaseProps;

/** Options below each other. */
export function BasicRadioGroup(props: BasicRadioGroupProps) {
  return (
    <RadioGroupFrame {...props} listClass={styles.list}>
      {props.items.map((item) => (
        <Radio key={item.value} {...item} />
      ))}
    </RadioGroupFrame>
  );
}
