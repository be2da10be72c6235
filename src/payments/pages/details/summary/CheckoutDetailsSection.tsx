import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { HorizontalDivider } from "../../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import type { BreakdownEntry } from "../../../records/breakdownLines.ts";
import { listBreakdownLines } from "../../../records/breakdownLines.ts";
import { useNamePaymentMethod } from "../../../records/useNamePaymentMethod.ts";
import { BreakdownLine } from "../BreakdownLine.tsx";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import styles from "./summary.module.css";

const PaymentSplitEditor = loadOnDemand(
  async () => (await import("./PaymentSplitEditor.tsx")).PaymentSplitEditor,
  { Failure: PartNotLoaded },
);

export interface CheckoutDetailsSectionProps {
  payment: Payment;
  actions: ReactNode;
}

export function CheckoutDetailsSection({ payment, actions }: CheckoutDetailsSectionProps) {
  const { t } = useTranslation();
  const { isEditing, isLegacyPayment } = usePaymentDetails();
  const { bill, total, paid } = listBreakdownLines(payment, t, useNamePaymentMethod());
  return (
    <Card
      header={t("checkoutDetails")}
      headerAction={actions && <div className={styles.menu}>{actions}</div>}
    >
      <Stack $size="S_150">
        {drawLines(bill)}
        <HorizontalDivider />
        <BreakdownLine title={t("TotalAfterTax")} amount={total} preset="h5" />
        {isEditing && !isLegacyPayment ? <PaymentSplitEditor payment={payment} /> : drawLines(paid)}
      </Stack>
    </Card>
  );
}

const drawLines = (lines: BreakdownEntry[]) =>
  [...lines.entries()].map(([place, line]) => <BreakdownLine key={place} {...line} />);
