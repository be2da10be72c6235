// What a branch may write into the approved templates, and how they read with it.
import * as z from "zod/mini";
import {
  WHATSAPP_APPROVED_TEMPLATES,
  type WHATSAPP_TEMPLATE_KIND,
  WHATSAPP_TEMPLATE_VALUES,
  type WhatsappTemplateValue,
} from "../../../../contracts/whatsappTemplates.ts";
import { escapeMarkup, templateTextToHtml } from "../../../appointments/records/renderTemplateContent.ts";

/** The provider refuses a message whose values hold a line break, a tab or five blanks in a row. */
export const isValidMetaText = (text: string): boolean => !/[\n\t]|\s{5}/.test(text);

const metaText = z.string().check(z.refine(isValidMetaText, { error: "InvalidMetaText" }));
const note = z.optional(metaText);

export const whatsappSettingsSchema = z.looseObject({
  language: z.optional(z.enum(["en", "zh-CN"])),
  branch_link: metaText,
  cfm_custom_msg: note,
  rmdr_custom_msg: note,
  edit_custom_msg: note,
  cancel_custom_msg: note,
  pending_approval_custom_msg: note,
});

/** A missing or empty value becomes "-". */
export const substitutePositionalVariables = (
  text: string,
  values: readonly (string | undefined)[],
): string => text.replace(/\{\{(\d+)\}\}/g, (_, place: string) => values[Number(place) - 1] || "-");

/** The header is a plain text; body and footer are markup, in which the values are no more than text. */
export function fillApprovedTemplate(
  kind: WHATSAPP_TEMPLATE_KIND,
  language: string | undefined,
  values: Partial<Record<WhatsappTemplateValue, string>>,
) {
  const { header, body, footer, buttons } =
    WHATSAPP_APPROVED_TEMPLATES[language === "en" ? "en" : "zh_CN"][kind];
  const bodyValues = WHATSAPP_TEMPLATE_VALUES[kind].map((name) => escapeMarkup(values[name] ?? ""));
  return {
    header: header && substitutePositionalVariables(header, [values.business]),
    body: templateTextToHtml(substitutePositionalVariables(body, bodyValues)),
    footer: footer && templateTextToHtml(footer),
    buttons,
  };
}
