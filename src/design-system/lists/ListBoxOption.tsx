/*
 * Draws one option of a list box and ties it to the state of the list. `useOption` turns the
 * item's key into attributes, ids and flags. The attributes for label and description go down by
 * context to whatever the item renders, so the ids that name the option are found on elements
 * inside it.
 */
import clsx from "clsx";
import { useRef } from "react";
import { useOption } from "react-aria/useListBox";
import type { ListState } from "react-stately/useListState";
import { Icon } from "../icons/Icon.tsx";
import { ListBoxItemContext } from "./ListBoxItemContext.ts";
import type { ListBoxSize } from "./ListBoxSize.ts";
import styles from "./listBox.module.css";
import type { OptionNode } from "./OptionCollection.ts";

export type ListBoxOptionProps<Item> = {
  item: OptionNode<Item>;
  state: ListState<Item>;
  size?: ListBoxSize | undefined;
  /** Ticks the option while it is chosen. */
  showCheckmark?: boolean;
};

export function ListBoxOption<Item>(props: ListBoxOptionProps<Item>) {
  const { item, state, size, showCheckmark = true } = props;
  const ref = useRef<HTMLDivElement>(null);
  // The ref has to sit on the element that takes `optionProps`, since the hook handles focus
  // through it.
  const option = useOption({ key: item.key }, state, ref);
  const { optionProps, labelProps, descriptionProps, isSelected, isFocused, isFocusVisible } = option;
  // `nameOption` is spread after `optionProps` because it overrides two of its attributes. Ids `a`
  // and `b` give `aria-labelledby="a b"`; with neither, the empty string becomes undefined and
  // React leaves the attribute out. The `ringless` class applies unless focus should be visible,
  // as it is after use of the keyboard.
  return (
    <div
      {...optionProps}
      {...nameOption(labelProps.id, descriptionProps.id)}
      ref={ref}
      className={clsx(
        styles.option,
        size === "small" && styles.small,
        isFocused && styles.focused,
        !isFocusVisible && styles.ringless,
      )}
    >
      <div className={styles.content}>
        <ListBoxItemContext value={{ labelProps, descriptionProps }}>{item.rendered}</ListBoxItemContext>
      </div>
      {isSelected && showCheckmark && <Icon iconName="tick" size="small" />}
    </div>
  );
}

/** Some screen readers leave out the description of an option, so it is a part of the name. */
const nameOption = (...lines: (string | undefined)[]) => ({
  "aria-labelledby": clsx(lines) || undefined,
  "aria-describedby": undefined,
});
