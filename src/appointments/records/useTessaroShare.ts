import { useState } from "react";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useShouldHideCustomerContacts } from "../../customers/records/useShouldHideCustomerContacts.ts";
import { isUnreadablePhoneNo } from "../../design-system/phone/phoneRule.ts";
import { buildTemplateManageBookingLink } from "./buildTemplateVariables.ts";
import { formatHtmlToWhatsapp } from "./formatHtmlToWhatsapp.ts";
import { type ManualTemplateType, useManualTemplates } from "./useManualTemplates.ts";

interface ShareData {
  booking?: Booking | null | undefined;
  customer?: Partial<Customer> | null | undefined;
  payment?: Payment | null | undefined;
}

interface ShareDescription {
  /** Chooses the templates that fit. */
  dataType: ManualTemplateType;
  data: ShareData;
}

interface Recipient {
  /** As the customer's record has it. */
  knownNo: string | null;
  /** As typed. */
  phoneNo: string | null;
}

/** A message to a customer while it is being written, and the way to send it. */
export function useTessaroShare({ dataType, data }: ShareDescription) {
  const { t } = useTranslation();
  const { business } = useAppContext();
  const templates = useManualTemplates({ type: dataType });
  const [message, setMessage] = useState(() =>
    data.booking && business
      ? t("defaultBookingShareMessage", {
          manageBookingLink: buildTemplateManageBookingLink(data.booking, business),
        })
      : "",
  );
  const [selectedTemplate, setSelectedTemplate] = useState<string | null>(null);
  const knownNo = useShouldHideCustomerContacts().shouldHideContacts ? null : findPhoneNo(data);
  const [recipient, setRecipient] = useState<Recipient>({ knownNo, phoneNo: knownNo });
  // Somebody has changed the customer meanwhile.
  if (knownNo && knownNo !== recipient.knownNo) setRecipient({ knownNo, phoneNo: knownNo });

  return {
    ...templates,
    data,
    message,
    setMessage,
    selectedTemplate,
    /** Its text takes the place of the message, unless it has none. */
    setSelectedTemplate(templateId: string) {
      setSelectedTemplate(templateId);
      const text = templates.processTemplate({ templateId, ...data });
      if (text) setMessage(text);
    },
    customerPhoneNo: recipient.phoneNo,
    canBeReached: Boolean(recipient.phoneNo) && !isUnreadablePhoneNo(recipient.phoneNo),
    setCustomerPhoneNo: (phoneNo: Recipient["phoneNo"]) => setRecipient({ ...recipient, phoneNo }),
    onWhatsappShare() {
      const text = encodeURIComponent(formatHtmlToWhatsapp(message));
      const address = `${SETTINGS.whatsappChat}/${recipient.phoneNo}?text=${text}`;
      window.open(address, "_blank", "noopener,noreferrer");
    },
  };
}

function findPhoneNo({ booking, customer }: ShareData): string | null {
  if (booking?.type === EVENT_TYPE.Blocker) return null;
  const guest = booking?.customers?.[0];
  return guest?.phoneNo || guest?.phone || customer?.customerPhoneNo || null;
}
