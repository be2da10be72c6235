import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { usePosSettings } from "../../checkout/records/usePosSettings.ts";
import { useContainerSize } from "../../design-system/buttons/useContainerSize.ts";
import { DocumentViewer } from "../../design-system/documents/DocumentViewer.tsx";
import { FitToWidthDocumentViewer } from "../../design-system/documents/FitToWidthDocumentViewer.tsx";
import { Select } from "../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import type { ReceiptProps } from "../records/ReceiptProps.ts";
import { type RECEIPT_SIZE, RECEIPT_SIZE_OPTIONS, toReceiptSize } from "../records/receiptSettings.ts";
import { HtmlReceipt } from "./HtmlReceipt.tsx";
import styles from "./ReceiptViewer.module.css";

export interface ReceiptViewerProps {
  receipt: ReceiptProps;
  size: RECEIPT_SIZE;
  setSize: (size: RECEIPT_SIZE) => void;
  /** With it, the receipt is only fitted to the width, and a button calls this for a closer look. */
  onExpand?: () => void;
  /** Leaves the customer's e-mail and phone off the screen. The picture, being the customer's, keeps them. */
  hidesContacts?: boolean;
}

const NO_CONTACTS = { customerEmail: undefined, customerPhoneNo: undefined };
const MARGIN = 16;
const PAGE_WIDTHS = { "55mm": 208, "80mm": 303, A5: 560, A4: 794 };

/** A receipt to look at closely, at a size of choice. It fills its parent, and says when the business's settings are missing. */
export function ReceiptViewer({
  receipt,
  size: chosenSize,
  setSize,
  onExpand,
  hidesContacts,
}: ReceiptViewerProps) {
  const { t } = useTranslation();
  const { containerRef, containerSize } = useContainerSize();
  const settings = usePosSettings();
  const size = toReceiptSize(chosenSize);
  const initialScale = Math.min(
    1,
    Math.floor((100 * (containerSize.width - 3 * MARGIN)) / PAGE_WIDTHS[size]) / 100,
  );
  const sizeSelect = (
    <Select
      isRequired
      $size="small"
      style={{ width: 110, marginTop: 0 }}
      aria-label={t("SelectReceiptSize")}
      placeholder={t("SelectReceiptSize")}
      popoverWidth={200}
      popoverPlacement="top"
      items={RECEIPT_SIZE_OPTIONS}
      selectedKey={size}
      onSelectionChange={setSize}
    />
  );
  const preview = useMemo(
    () => (hidesContacts ? withoutContacts(receipt) : receipt),
    [receipt, hidesContacts],
  );
  const shown = <HtmlReceipt {...preview} size={size} printRef={undefined} />;
  // The picture is taken of this copy, which no zoom touches.
  const copy = (
    <div inert aria-hidden className={styles.copy}>
      <HtmlReceipt {...receipt} size={size} />
    </div>
  );
  const settingsFailure = (
    <ReadingFailure failure={receipt.posSettings ? null : settings.error} onRetry={settings.refetch} />
  );
  if (onExpand) {
    return (
      <>
        {settingsFailure}
        <FitToWidthDocumentViewer otherControls={sizeSelect} onExpand={onExpand}>
          {shown}
        </FitToWidthDocumentViewer>
        {copy}
      </>
    );
  }
  return (
    <>
      {settingsFailure}
      <div ref={containerRef} className={styles.viewer}>
        {containerSize.width > 0 && (
          <DocumentViewer
            controlPosition="below"
            transformProps={{ initialScale, margin: MARGIN, startsAtTop: true, contentKey: size }}
            otherControls={sizeSelect}
          >
            {shown}
          </DocumentViewer>
        )}
        {copy}
      </div>
    </>
  );
}

const withoutContacts = ({
  lastSubmittedPayment: payment,
  customer,
  ...rest
}: ReceiptProps): ReceiptProps => ({
  ...rest,
  lastSubmittedPayment: payment && { ...payment, ...NO_CONTACTS },
  customer: customer && { ...customer, ...NO_CONTACTS },
});
