// Reading e-invoices and submitting payments for one.
import { useQuery, useQueryClient } from "@tanstack/react-query";
import type { EInvoiceCustomerDetails } from "../../../contracts/records/EInvoiceDocument.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isAnswerLost, OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { callGetAllInvoices, callGetInvoice, callSubmitEInvoiceDocuments } from "./einvoiceCalls.ts";

export function useEInvoices({ enabled }: { enabled: boolean }) {
  const businessId = useAppContext().business?.businessId;
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.invoices.table(businessId, "nofilter"),
    queryFn: () => callGetAllInvoices({ businessId: businessId ?? "" }),
    enabled: enabled && Boolean(businessId),
    // Whole documents would crowd everything else out of the device's copy.
    meta: { cache: false },
  });
}

/** Its data is null when the service knows no such document. */
export function useEInvoiceDocument(documentUid: string | undefined) {
  const businessId = useAppContext().business?.businessId;
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.payments.invoiceDetails(businessId, documentUid),
    queryFn: () => callGetInvoice({ businessId: businessId ?? "", documentUid: documentUid ?? "" }),
    enabled: Boolean(businessId && documentUid),
  });
}

export function useSubmitEInvoice() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";

  /** Undefined if the answer names no document. A lost answer rejects with `OutcomeUnknown`. */
  return async function submitEInvoiceFromPayments(
    payments: readonly Payment[],
    customerDetails?: EInvoiceCustomerDetails,
  ) {
    const paymentIds = payments.map(({ paymentId }) => paymentId);
    try {
      const answer = await callSubmitEInvoiceDocuments({ businessId, paymentIds, branchId, customerDetails });
      const accepted = answer.acceptedDocuments?.[0];
      const documentUid = (accepted ?? answer.rejectedDocuments?.[0])?.uuid;
      return documentUid ? { documentUid, isRejected: !accepted } : undefined;
    } catch (failure) {
      // A document does not name its payments, so reading the list could not tell.
      throw isAnswerLost(failure)
        ? new OutcomeUnknown("The submission got no answer", { cause: failure })
        : failure;
    } finally {
      void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.invoices.all });
    }
  };
}
