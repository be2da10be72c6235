/*
 * Shows the sum of the customer's own credit and the usable packages, and edits the own credit
 * alone. On larger screens a customer with packages gets a label that opens the breakdown. On
 * every screen such a customer's editor also carries a hint that leads to the page of the
 * packages.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildCustomerCreditsLink } from "../../../../core/addresses/customerLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { PopoverCard } from "../../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../../design-system/popovers/PopoverTrigger.tsx";
import { Toast } from "../../../../design-system/toasts/Toast.tsx";
import { addUpCredit } from "../../../records/redeemables/addUpCredit.ts";
import { useStoredValueWrite } from "../../../records/redeemables/useStoredValueWrite.ts";
import { CreditBreakdown } from "../../../widgets/storedValue/CreditBreakdown.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import { EditableFigure } from "./EditableFigure.tsx";
import styles from "./figures.module.css";
import { useStoredValueOwner } from "./useStoredValueOwner.ts";

/** All the credit that the customer can use now. The editor changes the part that belongs to no package. */
export function CreditFigure() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { business, customer } = useCustomerDetails();
  // The promise is needed, not just the call: EditableFigure waits for it and passes a failure on
  // to the editor.
  const { mutateAsync } = useStoredValueWrite(useStoredValueOwner(), "credit");
  // An own credit of 20, a valid package of 30 and an expired one of 10 give a total of 50, with
  // one package in active and two in packages. The editor for this customer starts from 20, not
  // 50, because it reads the field "credit".
  const { packages, active, total } = addUpCredit(customer, useTimeZone().timeZone);
  // Counts expired packages too, so the breakdown can still list them. The number in the label is
  // active.length + 1, where the 1 is the own credit: the customer above gets "Credit (2)". Small
  // screens show the plain label.
  const hasBreakdown = packages.length > 0 && !isSmallScreen;
  return (
    <EditableFigure
      field="credit"
      iconName="credit"
      name={t("Credit")}
      label={
        hasBreakdown ? (
          <PopoverTrigger
            placement="bottom start"
            trigger={
              <IconButton
                $size="small"
                iconName="chevronDown"
                iconPlacement="right"
                className={styles.breakdown}
              >
                {`${t("Credit")} (${active.length + 1})`}
              </IconButton>
            }
          >
            <PopoverCard style={{ width: 320 }}>
              <CreditBreakdown
                defaultCredit={customer?.credit}
                packages={packages}
                currency={business?.currency}
              />
            </PopoverCard>
          </PopoverTrigger>
        ) : (
          t("Credit")
        )
      }
      onSubmit={mutateAsync}
      footerSlot={packages.length > 0 && <PackagesHint customerId={customer?.customerId} />}
    >
      {formatMoney(total, business?.currency)}
    </EditableFigure>
  );
}

/**
 * A fixed banner inside the editor rather than a passing toast, hence without a close button. It
 * stands there because the amount in the editor can be smaller than the total that was pressed.
 */
function PackagesHint({ customerId }: { customerId: string | undefined }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <Toast
      toastId="credit-packages"
      variant="banner"
      size="small"
      hideClose
      color="information"
      iconName="info"
      title={t("EditCreditPackages")}
      moreActions={
        <Button
          $size="small"
          iconName="chevronRight"
          iconPlacement="right"
          onPress={() => void navigate(buildCustomerCreditsLink({ customerId }))}
        >
          {t("View")}
        </Button>
      }
    >
      {t("EditCreditPackagesDesc")}
    </Toast>
  );
}
