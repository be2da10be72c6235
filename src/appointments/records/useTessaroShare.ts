/*
 * Keeps the state of a message to a customer: its text, the template behind it and the number it
 * goes to. The text is worked out anew on each render from the draft and the data, and the number
 * comes from the records until one is typed. Choosing a template ties the draft to it, and editing
 * the text cuts that tie. Sending turns the current message into a WhatsApp link and opens it.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../../customers/records/customerQuery.ts";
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

/**
 * With a templateId the message is filled in again on every render and follows the data; without
 * one the text stands as it is.
 */
interface Draft {
  /** Until the text is edited. */
  templateId?: string;
  text: string;
}

/**
 * A message to a customer while it is being written, and the way to send it. Number and template follow the data, which
 * somebody else may change meanwhile, until they are edited.
 */
export function useTessaroShare({ dataType, data }: ShareDescription) {
  const { t } = useTranslation();
  const { business } = useAppContext();
  const templates = useManualTemplates({ type: dataType });
  // The initial text is made on the first render alone. It is the default message with a link for
  // managing the booking, or empty when there is no booking or business.
  const [draft, setDraft] = useState<Draft>(() => ({
    text:
      data.booking && business
        ? t("defaultBookingShareMessage", {
            manageBookingLink: buildTemplateManageBookingLink(data.booking, business),
          })
        : "",
  }));
  const [selectedTemplate, setSelectedTemplate] = useState<string | null>(null);
  const fillIn = (templateId: string) => templates.processTemplate({ templateId, ...data });
  // The stored text steps in when the template yields nothing, for instance because it has left
  // the list since it was chosen.
  const message = (draft.templateId && fillIn(draft.templateId)) || draft.text;
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  // Undefined means untouched, so the known number shows. Null means cleared and must not bring
  // the known number back.
  const [typedNo, setTypedNo] = useState<string | null>();
  // The guest is looked up when the data brings no customer; otherwise the id stays undefined.
  const guestId = data.customer ? undefined : data.booking?.customers?.[0]?.customerId;
  const { data: guest, isFetching: isReadingGuest } = useQuery(
    describeCustomerQuery(business?.businessId, guestId),
  );
  // With contacts hidden the known number is withheld altogether, yet a number typed by the member
  // still counts.
  const knownNo = shouldHideContacts ? null : findPhoneNo({ ...data, customer: data.customer ?? guest });
  const customerPhoneNo = typedNo === undefined ? knownNo : typedNo;

  return {
    ...templates,
    data,
    message,
    // Leaves templateId out, so that later changes to the data do not overwrite what was typed.
    setMessage: (text: string) => setDraft({ text }),
    selectedTemplate,
    /** Its text takes the place of the message, unless it has none. */
    setSelectedTemplate(templateId: string) {
      // The choice is recorded even when the template has no text, in which case the message
      // before it stays.
      setSelectedTemplate(templateId);
      const text = fillIn(templateId);
      if (text) setDraft({ templateId, text });
    },
    customerPhoneNo,
    isReadingGuest,
    canBeReached: Boolean(customerPhoneNo) && !isUnreadablePhoneNo(customerPhoneNo),
    setCustomerPhoneNo: setTypedNo,
    onWhatsappShare() {
      // Encoded after the conversion, so that line breaks, "&" and "#" in the message stay part of
      // the text parameter.
      const text = encodeURIComponent(formatHtmlToWhatsapp(message));
      const address = `${SETTINGS.whatsappChat}/${customerPhoneNo}?text=${text}`;
      // "noopener" keeps the opened page from reaching this window, and "noreferrer" keeps this
      // page's address from it.
      window.open(address, "_blank", "noopener,noreferrer");
    },
  };
}

/** The visit may have been read before the customer's number was corrected. */
function findPhoneNo({ booking, customer }: ShareData): string | null {
  // A blocker is not a customer's visit, so no number is offered even if a customer is passed
  // along.
  if (booking?.type === EVENT_TYPE.Blocker) return null;
  const guest = booking?.customers?.[0];
  // The customer's record comes first, then the two phone fields of the booking's first guest.
  // Empty strings are passed over like missing values.
  return customer?.customerPhoneNo || guest?.phoneNo || guest?.phone || null;
}
