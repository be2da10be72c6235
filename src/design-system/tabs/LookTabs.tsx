/*
 * Draws a bar of pressable tabs whose looks come from outside as class names. It settles the
 * texts, the icons and the pressed state, while `TabRow` sees to the arrow keys and to scrolling.
 */
import { useTranslation } from "react-i18next";
import { ButtonBase } from "../buttons/ButtonBase.tsx";
import type { TabBarProps } from "./TabItem.ts";
import { TabRow } from "./TabRow.tsx";

export type LookTabsProps<Id extends string> = TabBarProps<Id> & {
  /** The classes of the bar and of its tabs. */
  barLook: string | undefined;
  tabLook: string | undefined;
};

/** The bar behind all looks that are not buttons. */
export function LookTabs<Id extends string>(props: LookTabsProps<Id>) {
  // These defaults hold for an explicit `undefined` too, so a look can pass its props on
  // unchanged.
  const { items, selectedItem, onItemSelected, size = "medium", color = "brand", barLook, tabLook } = props;
  const { t } = useTranslation();
  // `aria-pressed` is more than a hint for screen readers: `TabRow` finds the tab to bring into
  // view by it. A translated label wins over a plain one.
  return (
    <TabRow aria-label={props["aria-label"]} className={barLook} style={props.triggerStyle}>
      {items.map(({ id, label, i18nLabel, i18nName, iconKey }) => (
        <ButtonBase
          key={id}
          aria-pressed={id === selectedItem}
          onPress={() => onItemSelected(id)}
          iconName={iconKey}
          buttonName={i18nName && t(i18nName)}
          $size={size}
          $color={color}
          look={tabLook}
        >
          {i18nLabel ? t(i18nLabel) : label}
        </ButtonBase>
      ))}
    </TabRow>
  );
}
