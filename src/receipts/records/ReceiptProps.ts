import type { RefObject } from "react";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";

/** All that a receipt tells beside the payment itself. */
export interface ReceiptContext {
  /** As stored now. */
  customer?: Customer | null | undefined;
  /** Where the payment was made. */
  branch?: Branch | null | undefined;
  business?: Business | null | undefined;
  timeZone?: string | undefined;
  /** Absent until they have been read. Nothing leaves the screen before that. */
  posSettings?: PosSettings | undefined;
  /** Prints what the customer holds now, not what the payment left them with. */
  latestMembershipData?: boolean | undefined;
}

/** What every form of a receipt is made of. `useReceiptProps` gathers it. */
export interface ReceiptProps extends ReceiptContext {
  lastSubmittedPayment?: Payment | null | undefined;
  /** The payment's own name and contacts may have been corrected since, so nothing leaves the screen meanwhile. */
  isReadingCustomer?: boolean | undefined;
  logoSource?: string | undefined;
  onImageRenderedFailed?: (() => void) | undefined;
  /** The element of which a picture is taken. */
  printRef?: RefObject<HTMLDivElement | null> | undefined;
  /** For the PDF; the screen shows the payment's own. */
  customerSignature?: string | undefined;
}
