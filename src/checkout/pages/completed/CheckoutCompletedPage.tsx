/*
 * Lays out the completed page for wide screens, with the receipt on the left and the confirmation
 * and next steps on the right. The chosen receipt size goes into useCompletedSale, and the sale
 * that comes back feeds both panels. Without a sale, RecordedSale takes the place of the split
 * panel.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SplitPanel } from "../../../design-system/frames/SplitPanel.tsx";
import { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CHECKOUT_SPLIT_LAYOUTS } from "../../records/CHECKOUT_SPLIT_LAYOUTS.ts";
import { CheckoutSettingsDropdown } from "../CheckoutSettingsDropdown.tsx";
import { CompletedActionsPanel } from "./CompletedActionsPanel.tsx";
import { CompletedReceiptPreview } from "./CompletedReceiptPreview.tsx";
import styles from "./completed.module.css";
import { PaymentSuccessCard } from "./PaymentSuccessCard.tsx";
import { RecordedSale } from "./RecordedSale.tsx";
import { useCompletedSale } from "./useCompletedSale.ts";

/** The receipt on one side, what can follow the sale on the other. */
export function CheckoutCompletedPage() {
  const { t } = useTranslation();
  // Held here because the preview changes the size and the sale hook needs it. It starts at S_A4
  // each time the page is mounted.
  const [receiptSize, setReceiptSize] = useState<RECEIPT_SIZE>(RECEIPT_SIZE.S_A4);
  const sale = useCompletedSale(receiptSize);
  // The header and its settings stay in place in both cases; only the body depends on the sale.
  return (
    <PageLayout
      href={ROUTES.CHECKOUT_COMPLETED}
      headerSlot={<PageHeader title={t("Completed")} controlsSlot={<CheckoutSettingsDropdown />} />}
    >
      {sale ? (
        <SplitPanel
          {...CHECKOUT_SPLIT_LAYOUTS.completed}
          leftPanel={<CompletedReceiptPreview {...sale} setReceiptSize={setReceiptSize} />}
          rightPanel={
            <div className={styles.column}>
              <PaymentSuccessCard payment={sale.payment} />
              <CompletedActionsPanel {...sale} />
            </div>
          }
        />
      ) : (
        <RecordedSale />
      )}
    </PageLayout>
  );
}
