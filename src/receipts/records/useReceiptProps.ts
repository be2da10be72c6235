/*
 * Joins a payment and its customer with what the session, branch, time zone and POS settings add
 * to a receipt. One hook returns a function that does this for payment after payment; the other
 * applies it to a single subject and keeps the result until an input changes. The logo is first
 * asked for at the delivery host, and at its own address once that has failed.
 */
import { useCallback, useMemo, useRef, useState } from "react";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { usePosSettings } from "../../checkout/records/usePosSettings.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useBranchOf } from "../../core/session/useBranchOf.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { isOwnImage } from "./imageSources.ts";
import type { ReceiptProps } from "./ReceiptProps.ts";
import { replaceUrlHost } from "./replaceUrlHost.ts";

interface ReceiptSubject {
  payment: Payment | null | undefined;
  customer?: Customer | null | undefined;
  isReadingCustomer?: boolean | undefined;
  latestMembershipData?: boolean | undefined;
}

/** The receipt of one payment, for every medium alike. */
export function useReceiptProps(subject: ReceiptSubject): ReceiptProps {
  // Taken apart so that the memo compares the fields: a caller's new object with the same content
  // then causes no new receipt.
  const { payment, customer, isReadingCustomer, latestMembershipData } = subject;
  const gather = useReceiptGatherer();
  return useMemo(
    () => gather({ payment, customer, isReadingCustomer, latestMembershipData }),
    [gather, payment, customer, isReadingCustomer, latestMembershipData],
  );
}

/** Tells whose receipt a payment's is, for many payments one after another. */
export function useReceiptGatherer(): (subject: ReceiptSubject) => ReceiptProps {
  const { business } = useAppContext();
  const findBranchOf = useBranchOf();
  const { timeZone } = useTimeZone();
  const { posSettings } = usePosSettings();
  // One ref serves all receipts of this gatherer.
  const printRef = useRef<HTMLDivElement>(null);
  // Keeps the address that failed instead of a flag, so a changed logo gets its own try at the
  // delivery host.
  const [undeliveredLogo, setUndeliveredLogo] = useState<string>();

  return useCallback(
    ({ payment, customer, isReadingCustomer, latestMembershipData = false }) => {
      const logo = business?.businessLogoUrl || undefined;
      const keepsAddress = !logo || logo === undeliveredLogo || isOwnImage(logo);
      return {
        lastSubmittedPayment: payment,
        customer,
        isReadingCustomer,
        branch: findBranchOf(payment),
        business,
        timeZone,
        posSettings,
        latestMembershipData,
        logoSource: keepsAddress ? logo : replaceUrlHost({ url: logo, newDomain: SETTINGS.assetDelivery }),
        // The new state yields a new gatherer, and with it props that carry the original address.
        // If that fails too, the same value is set again and nothing changes.
        onImageRenderedFailed: () => setUndeliveredLogo(logo),
        printRef,
        customerSignature: payment?.customerSignature,
      };
    },
    [business, findBranchOf, timeZone, posSettings, undeliveredLogo],
  );
}
