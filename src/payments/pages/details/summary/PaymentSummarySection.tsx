import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { buildCustomerDetailsLink } from "../../../../core/addresses/customerLinks.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../../../design-system/links/ArrowLink.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { PAYMENT_BADGES } from "../../../records/paymentBadges.ts";
import { formatPaymentId } from "../../../records/paymentTexts.ts";
import { getPaymentActualCreatedAt } from "../../../records/paymentValues.ts";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import styles from "./summary.module.css";

const PaymentDateFields = loadOnDemand(
  async () => (await import("./PaymentDateFields.tsx")).PaymentDateFields,
  { Failure: PartNotLoaded },
);

export function PaymentSummarySection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isEditing } = usePaymentDetails();
  const { customerId, billPlzId, status } = payment;
  const date = (timestamp: number | undefined) =>
    formatTime({ timestamp, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 });
  return (
    <Card header={t("PaymentDetails")}>
      <Stack $size="S_200">
        <ColumnLayout columns={2} minColumnWidth={200} $variant="text-grid">
          <Stack $size="S_200">
            <LabelledValue label={t("paymentId")} showCopyButton>
              {formatPaymentId(payment.paymentId)}
            </LabelledValue>
            {isEditing ? (
              <PaymentDateFields />
            ) : (
              <LabelledValue label={t("PaymentDate")}>{date(payment.createdAt)}</LabelledValue>
            )}
            <LabelledValue label={t("CreatedAt")}>{date(getPaymentActualCreatedAt(payment))}</LabelledValue>
            <LabelledValue label={t("Customer")}>
              {customerId ? (
                <ArrowLink href={buildCustomerDetailsLink(customerId)}>
                  {payment.customerName || "-"}
                </ArrowLink>
              ) : (
                "-"
              )}
            </LabelledValue>
          </Stack>
          <Stack $size="S_200">
            <LabelledValue label={t("billPlzId")} showCopyButton={Boolean(billPlzId)}>
              {billPlzId || "-"}
            </LabelledValue>
            <LabelledValue label={t("LastUpdatedAt")}>{date(payment.updatedAt)}</LabelledValue>
            <LabelledValue label={t("Status")}>
              {status ? <Badge {...(PAYMENT_BADGES[status] ?? { size: "small", label: status })} /> : "-"}
            </LabelledValue>
          </Stack>
        </ColumnLayout>
        {isEditing ? <NoteFields /> : <Notes payment={payment} />}
      </Stack>
    </Card>
  );
}

const NOTE_FIELDS = [
  { name: "note", i18nLabel: "Notes", i18nPlaceholder: "PaymentDetailNotesPlaceholder" },
  { name: "privateNote", i18nLabel: "PrivateNote", i18nPlaceholder: "AddPrivateNotes" },
  { name: "termsNConditions", i18nLabel: "TermsAndConditions", i18nPlaceholder: "AddTermsAndConditions" },
] as const;

function NoteFields() {
  const { t } = useTranslation();
  return NOTE_FIELDS.map(({ name, i18nLabel, i18nPlaceholder }) => (
    <FormTextField key={name} name={name} label={t(i18nLabel)} placeholder={t(i18nPlaceholder)} isMultiline />
  ));
}

function Notes({ payment: { note, privateNote, termsNConditions } }: { payment: Payment }) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_200" className={styles.notes}>
      <LabelledValue label={t("Notes")}>{note || "-"}</LabelledValue>
      {privateNote && <LabelledValue label={t("PrivateNote")}>{privateNote}</LabelledValue>}
      {termsNConditions && (
        <LabelledValue label={t("TermsAndConditions")} collapsible isCollapsedByDefault>
          {termsNConditions}
        </LabelledValue>
      )}
    </Stack>
  );
}
