/*
 * Puts the four groups of figures and the suggested actions into one panel. Nothing is passed
 * down, since each child reads the customer from useCustomerDetails itself; the order here is just
 * the order of display.
 */
import { CreditFigure } from "./CreditFigure.tsx";
import styles from "./figures.module.css";
import { OutstandingBalanceFigure } from "./OutstandingBalanceFigure.tsx";
import { RedeemablesFigures } from "./RedeemablesFigures.tsx";
import { RewardPointsFigure } from "./RewardPointsFigure.tsx";
import { SuggestedActions } from "./SuggestedActions.tsx";

/** What the customer owes and has left, and what staff often do next. */
export function MembershipFiguresPanel() {
  return (
    <div className={styles.panel}>
      <div className={styles.figures}>
        <OutstandingBalanceFigure />
        <CreditFigure />
        <RewardPointsFigure />
        <RedeemablesFigures />
      </div>
      <SuggestedActions />
    </div>
  );
}
