/*
 * Draws a tab bar as a row of toggle buttons, with the chosen id held by the owner.
 */
import { TabButtonItem } from "../buttons/TabButtonItem.tsx";
import type { TabBarProps } from "./TabItem.ts";
import { TabRow } from "./TabRow.tsx";

/**
 * `id` is taken out before the rest of an item is spread on its button. It serves as the key, the
 * test for being pressed and the answer to a press.
 */
export function ButtonTabs<Id extends string>(props: TabBarProps<Id>) {
  const { items, selectedItem, onItemSelected, size, color } = props;
  return (
    <TabRow aria-label={props["aria-label"]}>
      {items.map(({ id, ...item }) => (
        <TabButtonItem
          key={id}
          {...item}
          pressed={id === selectedItem}
          onPressed={() => onItemSelected(id)}
          size={size}
          color={color}
        />
      ))}
    </TabRow>
  );
}
