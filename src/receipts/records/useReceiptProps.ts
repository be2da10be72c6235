import { useMemo, useRef, useState } from "react";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { usePosSettings } from "../../checkout/records/usePosSettings.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { isOwnImage } from "./imageSources.ts";
import type { ReceiptProps } from "./ReceiptProps.ts";
import { POS_RECEIPT_FORM_DEFAULTS } from "./receiptSettings.ts";
import { replaceUrlHost } from "./replaceUrlHost.ts";

interface ReceiptSubject {
  payment: Payment | null | undefined;
  customer?: Customer | null | undefined;
  latestMembershipData?: boolean | undefined;
  /** The payment's own without it. */
  customerSignature?: string | null | undefined;
}

/** A payment's receipt in the business and the branch of whoever is signed in. */
export function useReceiptProps(subject: ReceiptSubject): ReceiptProps {
  const { payment, customer, latestMembershipData = false, customerSignature } = subject;
  const { business } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  const { timeZone } = useTimeZone();
  const { posSettings = POS_RECEIPT_FORM_DEFAULTS } = usePosSettings();
  const printRef = useRef<HTMLDivElement>(null);
  const [undeliveredLogo, setUndeliveredLogo] = useState<string>();

  return useMemo(() => {
    const logo = business?.businessLogoUrl || undefined;
    const keepsAddress = !logo || logo === undeliveredLogo || isOwnImage(logo);
    const recordedCredits = latestMembershipData
      ? undefined
      : payment?.customerMembershipSnapshot?.activePackages;
    return {
      lastSubmittedPayment: payment,
      customer,
      branch,
      business,
      timeZone,
      posSettings,
      latestMembershipData,
      activeCustomerCredits: recordedCredits ?? customer?.credits,
      logoSource: keepsAddress ? logo : replaceUrlHost({ url: logo, newDomain: SETTINGS.assetDelivery }),
      onImageRenderedFailed: () => setUndeliveredLogo(logo),
      printRef,
      customerSignature: customerSignature || payment?.customerSignature,
    };
  }, [
    payment,
    customer,
    branch,
    business,
    timeZone,
    posSettings,
    latestMembershipData,
    customerSignature,
    undeliveredLogo,
  ]);
}
