/*
 * Shows how the message being written would look once its variables are filled in. The content
 * comes from the surrounding form and is followed as it is typed, while the values for the
 * variables come from the current business and branch together with sample records.
 */
import { useMemo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { buildTemplateVariables } from "../../../appointments/records/buildTemplateVariables.ts";
import { renderTemplateContent } from "../../../appointments/records/renderTemplateContent.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { joinPlaceholders, type MessageTemplateValues } from "./messageTemplateForm.ts";
import { createSampleBooking, SAMPLE_TEMPLATE_CUSTOMER, SAMPLE_TEMPLATE_PAYMENT } from "./templateSamples.ts";
import { WhatsappPreview } from "./WhatsappPreview.tsx";

/** The template that is being written, filled from a made-up booking, customer and payment. */
export function MessageTemplatePreview() {
  const { t } = useTranslation();
  const { business } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  const { getServiceById } = useServices();
  // Needs a form provider around it, since no control is passed to useWatch.
  const content = useWatch<MessageTemplateValues, "content">({ name: "content" }) ?? "";
  // Typing changes the content but none of these dependencies, so the sample booking and the
  // values are not built anew with each letter.
  const values = useMemo(
    () =>
      buildTemplateVariables({
        branch,
        business,
        booking: createSampleBooking(),
        customer: SAMPLE_TEMPLATE_CUSTOMER,
        payment: SAMPLE_TEMPLATE_PAYMENT,
        getServiceById,
        t,
      }),
    [branch, business, getServiceById, t],
  );
  return <WhatsappPreview body={renderTemplateContent(joinPlaceholders(content), values)} />;
}
