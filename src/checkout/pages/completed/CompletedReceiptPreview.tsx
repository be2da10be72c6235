/*
 * Shows the receipt of the completed sale, either in a wide panel or in a compact form that can be
 * opened in a dialog. The size belongs to the page and is changed through setReceiptSize. Whether
 * the dialog is open is kept in the checkout store as the active modal.
 */
import { useTranslation } from "react-i18next";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import type { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";
import { ReceiptViewer } from "../../../receipts/widgets/ReceiptViewer.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./completed.module.css";
import type { CompletedSale } from "./FollowUpProps.ts";

export interface CompletedReceiptPreviewProps extends CompletedSale {
  setReceiptSize: (size: RECEIPT_SIZE) => void;
  /** As wide as the page, with a button that opens it over the whole screen. */
  isCompact?: boolean;
}

export function CompletedReceiptPreview(props: CompletedReceiptPreviewProps) {
  const { receipt, receiptSize: size, setReceiptSize: setSize, isCompact } = props;
  const { t } = useTranslation();
  const { onActiveModalUpdated } = useCheckoutActions();
  // Selected as a boolean, so the preview does not redraw when some other modal opens or closes.
  const isExpanded = useCheckoutStore((state) => state.activeModal === CHECKOUT_MODAL.FULL_SCREEN_RECEIPT);
  const hidesContacts = useShouldHideCustomerContacts().shouldHideContacts;
  // Shared by all the viewers below, so the page's copy and the dialog's show the same size and
  // hide the same contacts.
  const viewer = { receipt, size, setSize, hidesContacts };
  if (!isCompact) {
    return (
      <div className={styles.receipt}>
        <ReceiptViewer {...viewer} />
      </div>
    );
  }
  // While the dialog is open two viewers are mounted at once. Only the page's copy keeps printRef,
  // as a second one would compete for the same ref.
  return (
    <div className={styles.compactReceipt}>
      <ReceiptViewer {...viewer} onExpand={() => onActiveModalUpdated(CHECKOUT_MODAL.FULL_SCREEN_RECEIPT)} />
      {isExpanded && (
        <CheckoutDialog header={t("Receipt")} actualHeightPercentage={90} disableBodyScroll>
          {/* The picture is still taken of the page's copy. */}
          <ReceiptViewer {...viewer} receipt={{ ...receipt, printRef: undefined }} />
        </CheckoutDialog>
      )}
    </div>
  );
}
