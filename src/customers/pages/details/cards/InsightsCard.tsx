/*
 * Frames two figures about the customer in one card. It hands them no data, so loading and missing
 * values are theirs to deal with.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { LifetimeValueFigure } from "../figures/LifetimeValueFigure.tsx";
import { MemberForFigure } from "../figures/MemberForFigure.tsx";
import styles from "./cards.module.css";

export function InsightsCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("Insights")}>
      <div className={styles.insights}>
        <LifetimeValueFigure />
        <MemberForFigure />
      </div>
    </Card>
  );
}
