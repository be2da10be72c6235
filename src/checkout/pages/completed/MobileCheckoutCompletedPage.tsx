/*
 * Lays out the completed page for phones as a single column: confirmation, compact receipt, next
 * steps. It passes the sale from useCompletedSale to the same parts as the wide page does, and
 * falls back to RecordedSale when there is none.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { usePreferredReceiptSize } from "../../../receipts/records/usePreferredReceiptSize.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { MobileBodyContainer } from "../../../shell/share/MobileBodyContainer.tsx";
import { CompletedActionsPanel } from "./CompletedActionsPanel.tsx";
import { CompletedReceiptPreview } from "./CompletedReceiptPreview.tsx";
import styles from "./completed.module.css";
import { PaymentSuccessCard } from "./PaymentSuccessCard.tsx";
import { RecordedSale } from "./RecordedSale.tsx";
import { useCompletedSale } from "./useCompletedSale.ts";

/** A phone remembers the size of its receipts. */
export function MobileCheckoutCompletedPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The size comes from a stored preference and not from local state, so a change made in the
  // preview goes through this setter and returns as the size that the sale is built with.
  const { receiptSize, setReceiptSize } = usePreferredReceiptSize();
  const sale = useCompletedSale(receiptSize);
  // Going back leads to the menu by its route, not one step back in the browser's history.
  return (
    <PageLayout
      href={ROUTES.CHECKOUT_COMPLETED}
      headerSlot={
        <PageHeader title={t("Completed")} onNavigateBack={() => void navigate(ROUTES.CHECKOUT_MENU)} />
      }
    >
      {sale ? (
        <MobileBodyContainer className={styles.phone}>
          <PaymentSuccessCard payment={sale.payment} />
          <CompletedReceiptPreview {...sale} setReceiptSize={setReceiptSize} isCompact />
          <CompletedActionsPanel {...sale} />
        </MobileBodyContainer>
      ) : (
        <RecordedSale />
      )}
    </PageLayout>
  );
}
