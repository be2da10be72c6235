/*
 * Sets the three summary cards of a profile side by side in one container, passing them nothing.
 */
import { CustomAttributesCard } from "./CustomAttributesCard.tsx";
import styles from "./cards.module.css";
import { InsightsCard } from "./InsightsCard.tsx";
import { RemarksCard } from "./RemarksCard.tsx";

export function CustomerSummaryCards() {
  return (
    <div className={styles.cards}>
      <RemarksCard />
      <InsightsCard />
      <CustomAttributesCard />
    </div>
  );
}
