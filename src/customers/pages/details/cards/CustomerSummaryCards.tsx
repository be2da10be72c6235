import { CustomAttributesCard } from "./CustomAttributesCard.tsx";
import styles from "./cards.module.css";
import { InsightsCard } from "./InsightsCard.tsx";
import { RemarksCard } from "./RemarksCard.tsx";
import { useFilledAttributes } from "./useFilledAttributes.ts";

export function CustomerSummaryCards() {
  const attributes = useFilledAttributes();
  return (
    <div className={styles.cards}>
      <RemarksCard />
      <InsightsCard />
      {attributes.length > 0 && <CustomAttributesCard attributes={attributes} />}
    </div>
  );
}
