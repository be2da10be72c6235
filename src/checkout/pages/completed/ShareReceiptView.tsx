/*
 * Offers the ways to hand over a receipt as a row of tiles: two kinds of printing, email, an image
 * and a PDF. Printing and saving come from useReceiptActions, whose flags decide which tiles can
 * be pressed and which show a spinner. Email takes another path: its tile sets the active modal in
 * the checkout store, and the dialog at the end opens from that same value.
 */
import { useTranslation } from "react-i18next";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { createEmailSentToast } from "../../../receipts/widgets/createEmailSentToast.ts";
import { EmailReceiptDialog } from "../../../receipts/widgets/EmailReceiptDialog.tsx";
import { useReceiptActions } from "../../../receipts/widgets/useReceiptActions.ts";
import styles from "../payment/payment.module.css";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { FollowUpProps } from "./FollowUpProps.ts";

interface ShareTile {
  i18nLabel: string;
  iconName: IconName;
  /**
   * Blocks the button outright, for an output that is not available or not ready.
   */
  isDisabled?: boolean | undefined;
  /**
   * Marks work in progress. The button stays enabled and shows a spinner, but its clicks are
   * ignored.
   */
  isBusy?: boolean;
  /**
   * Typed as unknown so that both plain and async functions fit. The result is dropped, so an
   * action has to report its own failures.
   */
  run: () => unknown;
}

export function ShareReceiptView({ payment, receipt, receiptSize }: FollowUpProps) {
  const { t } = useTranslation();
  const { paymentId, businessId, branchId } = payment;
  const { onActiveModalUpdated, onAddNotifications } = useCheckoutActions();
  // The store holds one active modal at a time, so opening another closes this dialog, and closing
  // the dialog sets the value back to null.
  const isMailing = useCheckoutStore((state) => state.activeModal === CHECKOUT_MODAL.EMAIL_RECEIPT);
  const output = useReceiptActions(
    receipt,
    receiptSize,
    `receipt-${receiptSize}-${formatPaymentId(paymentId)}.pdf`,
  );
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  // With contacts hidden, the cashier has to type the address, since filling it in would reveal
  // it.
  const emailAddress = shouldHideContacts ? "" : (receipt.customer?.customerEmail ?? "");

  // The tiles appear in this order, and each label doubles as the React key, so labels must stay
  // unique.
  const tiles: ShareTile[] = [
    {
      i18nLabel: "PrintBluetooth",
      iconName: "print",
      isDisabled: !output.canPrintBluetooth,
      run: output.printOverBluetooth,
    },
    { i18nLabel: "PrintUSB", iconName: "print", isDisabled: !output.canPrintUsb, run: output.printOverUsb },
    {
      i18nLabel: "Email",
      iconName: "email",
      isDisabled: receipt.isReadingCustomer,
      // The tile is disabled while the customer is being read, because the address to fill in may
      // not have arrived yet.
      run: () => onActiveModalUpdated(CHECKOUT_MODAL.EMAIL_RECEIPT),
    },
    {
      i18nLabel: "SaveAsImage",
      iconName: "download",
      isDisabled: !output.isReady,
      isBusy: output.isSavingImage,
      run: output.saveImage,
    },
    {
      i18nLabel: "PrintPDF",
      iconName: "document",
      isDisabled: !output.isReady,
      isBusy: output.isMakingPdf,
      run: output.downloadPdf,
    },
  ];
  return (
    <div className={styles.tiles}>
      {tiles.map(({ i18nLabel, iconName, isDisabled, isBusy, run }) => (
        <button
          key={i18nLabel}
          type="button"
          className={styles.tile}
          disabled={isDisabled}
          aria-busy={isBusy}
          onClick={() => isBusy || void run()}
        >
          {isBusy ? <Spinner /> : <Icon iconName={iconName} />}
          {t(i18nLabel)}
        </button>
      ))}
      <EmailReceiptDialog
        isOpen={isMailing}
        setOpen={() => onActiveModalUpdated(null)}
        initialValues={{ emailAddress, paymentId, businessId, branchId }}
        onSuccess={(sent) => onAddNotifications(createEmailSentToast(sent.emailAddress))}
      />
    </div>
  );
}
