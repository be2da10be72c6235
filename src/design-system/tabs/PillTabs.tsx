/*
 * Gives `LookTabs` the classes of a pill bar and passes all other props through.
 */
import clsx from "clsx";
import { LookTabs } from "./LookTabs.tsx";
import type { TabBarProps } from "./TabItem.ts";
import styles from "./tabs.module.css";

/** Shares a coloured bar between a few tabs. */
export function PillTabs<Id extends string>(props: TabBarProps<Id>) {
  // This default only picks the class of the bar. `LookTabs` gets the colour as it was given and
  // has a default of its own, so the two must stay the same.
  const { color = "brand", fullWidth } = props;
  return (
    <LookTabs
      {...props}
      barLook={clsx(styles.pillBar, styles[color], fullWidth && styles.full)}
      tabLook={styles.pill}
    />
  );
}
