/*
 * Sends chosen payments as one e-invoice and keeps the state of that attempt. submit guards
 * against a second run and sorts out failures, while send goes through the steps in order: the
 * buyer's tax number, the submission, the result toast, the document's page. When the service
 * refuses only some of the payments, the refusal is stored and the returned list shrinks, so that
 * calling submit again sends the rest.
 */
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { EInvoiceCustomerDetails } from "../../../../contracts/records/EInvoiceDocument.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { NOT_INVOICEABLE, type NotInvoiceable } from "../../../../contracts/services/EinvoiceService.ts";
import { buildInvoiceDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { logger } from "../../../core/logging/logger.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { ServiceRefusal } from "../../../core/services/takeAnswer.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { ToastColor } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { useIsShown } from "../../../design-system/behaviour/useIsShown.ts";
import { callSearchTin } from "../../records/einvoiceCalls.ts";
import { useSubmitEInvoice } from "../../records/useEInvoices.ts";

/**
 * The tax number is left out because findTin supplies it during the submission.
 */
export type Buyer = Omit<EInvoiceCustomerDetails, "tin">;
export type EInvoiceSubmission = ReturnType<typeof useEInvoiceSubmission>;

/**
 * Submits payments, tells how it goes and opens the document. With a buyer it first looks for their tax number. Those
 * that the service refuses are left out, and the rest waits for a person who has seen it.
 */
export function useEInvoiceSubmission(chosen: readonly Payment[]) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const isShown = useIsShown();
  const { business } = useAppContext();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const submitEInvoiceFromPayments = useSubmitEInvoice();
  // A ref changes at once, whereas state would still read false for a second press handled before
  // the next render.
  const isRunning = useRef(false);
  const [state, setState] = useState<{ isSubmitting: boolean; failure?: unknown }>({ isSubmitting: false });
  const [refusals, setRefusals] = useState<unknown[]>([]);
  // Worked out anew on each render. With A, B and C chosen, a refusal naming B leaves A and C, and
  // a later one naming C leaves A.
  const payments = refusals.reduce<readonly Payment[]>(leaveOut, chosen);
  const sellerTin = business?.regulatory?.malaysia?.tinId ?? "";

  const say = (color: ToastColor, title: string, children: string) =>
    addToast({ toastId: createRandomId(), color, title, children });
  // Results outlive a change of route, because send navigates right after announcing them.
  const sayResult = (color: ToastColor, title: string, children: string) =>
    addToast({ toastId: createRandomId(), color, title, children, dismissOnRouteChange: false });

  async function findTin({ nric }: Buyer) {
    say("neutral", t("TIN"), t("GettingCustomerTin"));
    let tin: string | undefined;
    try {
      tin = await callSearchTin({ nric, sellerTin, businessId: business?.businessId ?? "" });
    } finally {
      // Runs when the search throws too: tin is then still undefined, so the "not found" toast
      // appears before the error travels on to submit.
      say(tin ? "success" : "danger", t("TIN"), t(tin ? "CustomerTinFound" : "CustomerTinNotFound"));
    }
    if (!tin) throw new Error(t("NoTinForNric"));
    return tin;
  }

  async function send(buyer: Buyer | undefined) {
    // Without a buyer this is undefined and no search is made. With one, a missing tax number
    // throws here, before anything is submitted.
    const customerDetails = buyer && { ...buyer, tin: await findTin(buyer) };
    say("neutral", t("Document"), t("SubmittingInvoice"));
    // These are the payments of the render that made this function, so a retry after a partial
    // refusal has to use the submit of a later render.
    const document = await submitEInvoiceFromPayments(payments, customerDetails);
    if (!document) throw new Error(t("SubmissionWithoutDocument"));
    const { documentUid: id, isRejected } = document;
    if (isRejected) sayResult("danger", t("REJECTED"), t("EInvoiceRejected"));
    else sayResult("success", t("ACCEPTED"), t("EinvoiceSucess"));
    // A rejected document is opened as well, with the rejection passed along in the route state.
    // Someone who has already left is not pulled to another page.
    if (isShown.current) await navigate(buildInvoiceDetailsLink({ id }), { state: { isRejected } });
  }

  async function submit(buyer?: Buyer): Promise<void> {
    if (isRunning.current) return;
    // Returns before the running mark is set, so submit can be called again.
    if (!sellerTin) return say("danger", t("Error"), t("SellerTinNotProvided"));
    isRunning.current = true;
    setState({ isSubmitting: true });
    try {
      await send(buyer);
      setState({ isSubmitting: false });
    } catch (failure) {
      logger.warn("[e-invoice] The submission failed", failure);
      // Counts what would remain without the refused payments; for any other failure the count is
      // unchanged.
      const { length } = leaveOut(payments, failure);
      // Of three payments, a refusal naming one leaves 2 and is stored for a person to see. If all
      // are named (0 left) or the failure is of another sort (3 left), there is nothing to narrow
      // down and it counts as a failure.
      if (isShown.current && length > 0 && length < payments.length) {
        setRefusals([...refusals, failure]);
        return setState({ isSubmitting: false });
      }
      setState({ isSubmitting: false, failure });
      // An unknown outcome is not called unsuccessful, since the document may exist. While shown,
      // the caller finds it in failure; otherwise a warning toast tells it.
      if (!(failure instanceof OutcomeUnknown))
        sayResult("danger", t("Error"), t("UnsuccessfulInvoiceSubmission"));
      else if (!isShown.current) sayResult("warning", t("E-Invoice"), t("SubmissionOutcomeUnknown"));
    } finally {
      isRunning.current = false;
    }
  }

  return { ...state, payments, refusals, submit };
}

/**
 * Returns the same list for a failure that is not a NOT_INVOICEABLE refusal. That check must stay
 * ahead of the cast, as the code is what tells the shape of the details.
 */
function leaveOut(payments: readonly Payment[], failure: unknown): readonly Payment[] {
  if (!(failure instanceof ServiceRefusal) || failure.code !== NOT_INVOICEABLE) return payments;
  const { paymentIds } = failure.details as NotInvoiceable;
  return payments.filter(({ paymentId }) => !paymentIds.includes(paymentId));
}
