/*
 * Draws LookTabs with the underlined classes for bar and tabs, adding the full-width class when
 * fullWidth is set.
 */
import clsx from "clsx";
import { LookTabs } from "./LookTabs.tsx";
import type { TabBarProps } from "./TabItem.ts";
import styles from "./tabs.module.css";

export function UnderlineTabs<Id extends string>(props: TabBarProps<Id>) {
  return (
    <LookTabs
      {...props}
      barLook={clsx(styles.underlinedBar, props.fullWidth && styles.full)}
      tabLook={styles.underlined}
    />
  );
}
