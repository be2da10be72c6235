import type { RefObject } from "react";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";

/** All that a receipt tells beside the payment itself. */
export interface ReceiptContext {
  /** As stored now. */
  customer?: Customer | null | undefined;
  /** The one that the member is working in. */
  branch?: Branch | null | undefined;
  business?: Business | null | undefined;
  timeZone?: string | undefined;
  posSettings?: PosSettings | undefined;
  /** Printed wherever the customer's current data is. */
  activeCustomerCredits?: Partial<CustomerCredit>[] | undefined;
  /** Prints what the customer holds now, not what the payment left them with. */
  latestMembershipData?: boolean | undefined;
}

/** What every form of a receipt is made of. `useReceiptProps` gathers it. */
export interface ReceiptProps extends ReceiptContext {
  lastSubmittedPayment?: Payment | null | undefined;
  logoSource?: string | undefined;
  onImageRenderedFailed?: (() => void) | undefined;
  /** The element of which a picture is taken. */
  printRef?: RefObject<HTMLDivElement | null> | undefined;
  /** For the PDF; the screen shows the payment's own. */
  customerSignature?: string | undefined;
}
