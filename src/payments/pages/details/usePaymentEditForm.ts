/*
 * Holds the edit form of one payment and carries its changes to the record. Sections of the page
 * write into the form by field name. On saving, the changes are first measured against the record
 * as it was, to see whether there is anything to do and whether a redemption is new, and are then
 * worked out again on the stored payment inside the write. The editing flag lives in the layout's
 * context: it closes when a save starts and opens again if that save fails.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import * as z from "zod/mini";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { isForbidden, isNotFound } from "../../../core/services/takeAnswer.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { callGetCustomer } from "../../../customers/records/customerCalls.ts";
import { useIsShown } from "../../../design-system/behaviour/useIsShown.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useLateFailureToast } from "../../../shell/record/useLateFailureToast.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { maySaveSplit } from "../../records/paymentLines.ts";
import { usePaymentWrites } from "../../records/usePaymentWrites.ts";
import {
  isByCredit,
  isByRedemption,
  PAYMENT_JOINS,
  withCreditSources,
  withEarningMembers,
} from "./paymentEdits.ts";
import { usePaymentDetails } from "./usePaymentDetails.ts";

/** The whole record, whose date may be empty while somebody types. */
type PaymentFormValues = Omit<Payment, "createdAt"> & { createdAt?: number | null };

/**
 * Built for one payment, because the split is judged against what was recorded. The object is
 * loose, so fields not named here pass through unchecked.
 */
const describeSchema = (recorded: Payment) =>
  z
    .looseObject({
      // Without a date the payment would leave every report.
      createdAt: z.number("PaymentDateRequired").check(z.positive("PaymentDateRequired")),
    })
    .check(
      z.refine(({ payments }) => maySaveSplit(recorded, payments as Payment["payments"]), {
        path: ["payments"],
      }),
    );

/** One form over the whole payment, into which every section of the page writes. */
export function usePaymentEditForm(payment: Payment) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isLegacyPayment, canEdit, setIsEditing } = usePaymentDetails();
  const { editPayment } = usePaymentWrites();
  const { getMemberById } = useMembers();
  const { timeZone } = useTimeZone();
  const isShown = useIsShown();
  const saySaved = useSavedToast();
  const sayFailedLate = useLateFailureToast(t("Payment"));
  // The flag belongs to the context above and not to this form, so it would stay true after
  // leaving the page in the middle of an edit.
  useEffect(() => () => setIsEditing(false), [setIsEditing]);

  return useRecordForm<PaymentFormValues>({
    record: payment,
    schema: describeSchema(payment),
    joins: PAYMENT_JOINS,
    isDisabled: isLegacyPayment || !canEdit,
    validatesAtOnce: true,
    async save({ changes, before, isRetry }) {
      setIsEditing(false);
      const typed = changes(before);
      // Nothing changed is nothing for the payment's history, unless a failed save has to be taken back.
      if (!isRetry && Object.keys(typed).length === 0) return undefined;
      // Payments that were by "Redemption" before stay editable.
      const isRedeemedNow = typed.payments?.some(isByRedemption) && !payment.payments?.some(isByRedemption);
      // The customer is read just for a new redemption or a changed split that contains credit. If
      // only the date was changed, typed.payments is undefined and no request is made.
      const needsHolder = isRedeemedNow || typed.payments?.some(isByCredit);
      const holder = needsHolder ? await readHolder(payment) : undefined;
      if (isRedeemedNow) {
        const { findUnitLeft } = await import("./findUnitLeft.ts");
        const left = findUnitLeft(payment, holder, timeZone);
        // Throwing here ends the save before editPayment is called, so nothing has been written
        // yet.
        if (left) throw new Error(t("RedemptionNeedsCopy", { name: left.name || "-" }));
      }
      // The changes are taken again from the stored payment and not from "typed", which was
      // measured against the earlier record. The credit sources are added to the edit that already
      // has its earning members.
      return editPayment(payment, (stored) => {
        const edit = withEarningMembers(changes(stored) as Partial<Payment>, stored, getMemberById);
        return withCreditSources(edit, stored, holder, timeZone);
      });
    },
    onSaved({ paymentId: id }) {
      saySaved(t("Payment"));
      // A save can come back with another id than the one edited. The page then moves to that
      // payment, replacing the history entry so that Back does not return to the old address, but
      // not if the user has already left.
      if (id === payment.paymentId || !isShown.current) return;
      void navigate(buildPaymentDetailsLink({ id }), { replace: true });
    },
    onFailed(failure) {
      // Saving closed the editor at its start, so a failure opens it again while the page is still
      // shown.
      if (isShown.current) setIsEditing(true);
      sayFailedLate(failure);
    },
    onCancel: () => setIsEditing(false),
  });
}

/** Undefined for a customer who has been deleted, or whom this member may not see. */
async function readHolder({ businessId = "", customerId }: Payment): Promise<Customer | undefined> {
  if (!customerId) return undefined;
  // Other failures are passed on, so that a broken connection fails the save and is not mistaken
  // for a missing customer.
  return callGetCustomer({ businessId, customerId }).catch((failure: unknown) =>
    isNotFound(failure) || isForbidden(failure) ? undefined : Promise.reject(failure),
  );
}

export const usePaymentField = <Name extends keyof PaymentFormValues>(name: Name) =>
  useField<PaymentFormValues, Name>(name);
