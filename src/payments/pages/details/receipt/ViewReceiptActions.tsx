import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useShouldHideCustomerContacts } from "../../../../customers/records/useShouldHideCustomerContacts.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { ToggleRow } from "../../../../design-system/choices/ToggleRow.tsx";
import type { MenuItem } from "../../../../design-system/popovers/MenuItem.ts";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import type { ReceiptProps } from "../../../../receipts/records/ReceiptProps.ts";
import type { RECEIPT_SIZE } from "../../../../receipts/records/receiptSettings.ts";
import { createEmailSentToast } from "../../../../receipts/widgets/createEmailSentToast.ts";
import { EmailReceiptDialog } from "../../../../receipts/widgets/EmailReceiptDialog.tsx";
import { useReceiptActions } from "../../../../receipts/widgets/useReceiptActions.ts";
import { useGlobalToasts } from "../../../../shell/frame/useGlobalToasts.ts";
import styles from "./ViewReceiptActions.module.css";

export interface ViewReceiptActionsProps {
  receipt: ReceiptProps;
  size: RECEIPT_SIZE;
  onBack: () => void;
  onShowLatest: (isLatest: boolean) => void;
}

export function ViewReceiptActions({ receipt, size, onBack, onShowLatest }: ViewReceiptActionsProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { addToast } = useGlobalToasts();
  const [isMailing, setMailing] = useState(false);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const { isReady, printItems, downloadPdf, isMakingPdf, saveImage, isSavingImage } = useReceiptActions(
    receipt,
    size,
  );
  const {
    lastSubmittedPayment: payment,
    customer,
    isReadingCustomer,
    latestMembershipData: isLatest,
  } = receipt;
  const disabled = !isReady;
  const phoneItems: MenuItem[] = [
    {
      id: "print-pdf",
      label: t("PrintPDF"),
      iconName: "print",
      disabled,
      loading: isMakingPdf,
      onClick: () => void downloadPdf(),
    },
    {
      id: "toggle-membership",
      label: t(isLatest ? "ShowSnapshottedMembership" : "ShowLatestMembership"),
      iconName: "rewardPts",
      onClick: () => onShowLatest(!isLatest),
    },
  ];
  const items: MenuItem[] = [
    ...(isSmallScreen ? phoneItems : []),
    ...printItems,
    {
      id: "receipt-email",
      label: t("Email"),
      iconName: "email",
      disabled: !payment || isReadingCustomer,
      onClick: () => setMailing(true),
    },
    {
      id: "receipt-save-image",
      label: t("SaveAsImage"),
      iconName: "download",
      disabled,
      loading: isSavingImage,
      onClick: () => void saveImage(),
    },
  ];

  return (
    <>
      {!isSmallScreen && (
        <>
          <Button iconName="back" onPress={onBack}>
            {t("BackToPagee", { page: t("Payment") })}
          </Button>
          <div className={styles.switch}>
            <ToggleRow
              $preset="p"
              label={t("ShowLatestMembership")}
              isSelected={isLatest}
              onChange={onShowLatest}
            />
          </div>
          <Button
            iconName="print"
            isDisabled={disabled}
            $isLoading={isMakingPdf}
            onPress={() => void downloadPdf()}
          >
            {t("PrintPDF")}
          </Button>
        </>
      )}
      <MoreMenu items={items} $isLoading={isSavingImage || (isSmallScreen && isMakingPdf)} />
      {payment && (
        <EmailReceiptDialog
          isOpen={isMailing}
          setOpen={setMailing}
          initialValues={{
            emailAddress: shouldHideContacts ? "" : ((customer ?? payment).customerEmail ?? ""),
            paymentId: payment.paymentId,
            businessId: payment.businessId,
            branchId: payment.branchId,
          }}
          onSuccess={({ emailAddress }) => addToast(createEmailSentToast(emailAddress))}
        />
      )}
    </>
  );
}
