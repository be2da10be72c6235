/*
 * Shows the customer's balance and lets staff change it through the stored value write for
 * "balance". A debt is a negative number and gets its own style. The explanation is left out on
 * small screens.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { InfoPopover } from "../../../../design-system/display/InfoPopover.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useStoredValueWrite } from "../../../records/redeemables/useStoredValueWrite.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import { EditableFigure } from "./EditableFigure.tsx";
import styles from "./figures.module.css";
import { useStoredValueOwner } from "./useStoredValueOwner.ts";

export function OutstandingBalanceFigure() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { business, customer } = useCustomerDetails();
  const { mutateAsync } = useStoredValueWrite(useStoredValueOwner(), "balance");
  // Used in both branches below, so a debt differs in look and not in wording. A balance of -50 is
  // drawn as a debt; 0, a positive one or a missing one is plain.
  const balance = formatMoney(customer?.balance, business?.currency);
  return (
    <EditableFigure
      field="balance"
      iconName="balance"
      label={t("OutstandingBalance")}
      hotspot={!isSmallScreen && <InfoPopover description={t("OutstandingBalanceExplanation")} />}
      onSubmit={mutateAsync}
    >
      {(customer?.balance ?? 0) < 0 ? (
        <Text $preset={isSmallScreen ? "p" : "h3"} className={styles.debt}>
          {balance}
        </Text>
      ) : (
        balance
      )}
    </EditableFigure>
  );
}
