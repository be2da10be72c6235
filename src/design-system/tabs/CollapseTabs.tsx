/*
 * Folds a tab bar into a single button that opens a `Select`. The tabs become its options, and a
 * choice goes straight to `onItemSelected`, so the owner keeps the state as with the other bars.
 */
import { useTranslation } from "react-i18next";
import { DropdownToggleButton } from "../buttons/DropdownToggleButton.tsx";
import { Select } from "../selects/Select.tsx";
import type { TabBarProps } from "./TabItem.ts";

export type CollapseTabsProps<Id extends string> = TabBarProps<Id> & {
  /** Of the list, in px. */
  minWidth?: number | undefined;
};

/** Shows the chosen tab alone, and the others in a list. */
export function CollapseTabs<Id extends string>(props: CollapseTabsProps<Id>) {
  const { items, selectedItem, onItemSelected, size = "small", color = "neutral", minWidth } = props;
  const { t } = useTranslation();
  // Looked up for the text of the button alone. If no item has the chosen id, the button stays
  // without text.
  const selected = items.find(({ id }) => id === selectedItem);
  // An item's `id` and `iconKey` are renamed to what the list expects, and its texts go along as
  // they are. The trigger drops the list's own label and placeholder, which would otherwise be
  // spread on the button, and writes the text of the chosen tab itself.
  return (
    <Select
      variant="small"
      fullWidth={false}
      aria-label={props["aria-label"]}
      items={items.map(({ id, iconKey, ...texts }) => ({ value: id, iconName: iconKey, ...texts }))}
      selectedKey={selectedItem}
      onSelectionChange={onItemSelected}
      popoverPlacement="top"
      popoverMinWidth={minWidth}
      trigger={({ isOpen, valueProps, selectedOptionLabel: _, placeHolder: __, ...button }) => (
        <DropdownToggleButton
          {...button}
          $isCompact
          isActive={isOpen}
          $size={size}
          $color={color}
          style={props.triggerStyle}
        >
          <b {...valueProps}>{selected?.i18nLabel ? t(selected.i18nLabel) : selected?.label}</b>
        </DropdownToggleButton>
      )}
    />
  );
}
