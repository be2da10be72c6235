import { useAppStore } from "../../core/session/AppContext.ts";
import { maskEmail, maskPhone } from "./contactMasks.ts";

type Contact = string | null | undefined;

/** Whether the member may not see customers' phone numbers and e-mails, and the masks for just that case. */
export function useShouldHideCustomerContacts() {
  const shouldHideContacts = useAppStore(
    ({ evaluatedPermission }) => evaluatedPermission.permissions?.customers_contacts_hide === true,
  );
  const maskIfNeeded = (text: Contact, mask: (text: Contact) => string) =>
    shouldHideContacts ? mask(text) : (text ?? "-");

  return {
    shouldHideContacts,
    maskPhoneIfNeeded: (text: Contact) => maskIfNeeded(text, maskPhone),
    maskEmailIfNeeded: (text: Contact) => maskIfNeeded(text, maskEmail),
    /** Without a kind, an at sign tells an e-mail from a number. */
    maskContactIfNeeded: (text: Contact, kind?: "email" | "phone") =>
      maskIfNeeded(
        text,
        (kind ?? (text?.includes("@") ? "email" : "phone")) === "email" ? maskEmail : maskPhone,
      ),
  };
}
