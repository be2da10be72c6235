import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { MembershipFiguresPanel } from "../figures/MembershipFiguresPanel.tsx";
import { CustomerMenu } from "./CustomerMenu.tsx";
import { CustomerProfileHeader } from "./CustomerProfileHeader.tsx";
import styles from "./header.module.css";

/** Who the customer is, beside what they owe and have left. On phones the menu stands in the page's header. */
export function CustomerDetailsHeader() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <section className={styles.header}>
      <CustomerProfileHeader />
      <MembershipFiguresPanel />
      {!isSmallScreen && (
        <div className={styles.menu}>
          <CustomerMenu />
        </div>
      )}
    </section>
  );
}
