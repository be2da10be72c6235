/*
 * Draws a vertical list of plain buttons in which the owner decides the active one. `TabRow` makes
 * it a single stop for the Tab key.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import styles from "./SideTabs.module.css";
import type { TabItem } from "./TabItem.ts";
import { TabRow } from "./TabRow.tsx";

/**
 * Narrower than the props of the other bars: an item has only its id and texts, so icons are ruled
 * out by type.
 */
export type SideTabsProps<Id extends string> = {
  items: readonly Pick<TabItem<Id>, "id" | "label" | "i18nLabel">[];
  activeTab: Id;
  onTabClicked: (id: Id) => void;
};

/** Tabs below each other, at the left of what they choose. */
export function SideTabs<Id extends string>({ items, activeTab, onTabClicked }: SideTabsProps<Id>) {
  const { t } = useTranslation();
  // The active tab is marked twice: the class is for the eye, `aria-pressed` for screen readers
  // and for `TabRow`, which looks for it.
  return (
    <TabRow orientation="vertical" className={styles.tabs}>
      {items.map(({ id, label, i18nLabel }) => (
        <button
          key={id}
          type="button"
          aria-pressed={id === activeTab}
          className={clsx(styles.tab, id === activeTab && styles.active)}
          onClick={() => onTabClicked(id)}
        >
          {i18nLabel ? t(i18nLabel) : label}
        </button>
      ))}
    </TabRow>
  );
}
