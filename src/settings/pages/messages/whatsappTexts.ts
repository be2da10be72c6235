// What a branch may write into the approved templates, and how they read with it.
import * as z from "zod/mini";
import { escapeMarkup, templateTextToHtml } from "../../../appointments/records/renderTemplateContent.ts";
import { WHATSAPP_APPROVED_TEMPLATES, type WHATSAPP_TEMPLATE_KIND } from "./WHATSAPP_APPROVED_TEMPLATES.ts";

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

const ALL_VALUES = ["business", "date", "time", "service", "location", "note", "contact"] as const;
type PreviewValue = (typeof ALL_VALUES)[number];

const BODY_VALUES: Record<WHATSAPP_TEMPLATE_KIND, readonly PreviewValue[]> = {
  confirmation: ALL_VALUES,
  reminder: ["business", "date", "time", "location", "note", "contact"],
  update: ALL_VALUES,
  cancellation: ["date", "time", "business"],
  pendingApproval: ALL_VALUES,
};

/** The header is a plain text; body and footer are markup, in which the values are no more than text. */
export function fillApprovedTemplate(
  kind: WHATSAPP_TEMPLATE_KIND,
  language: string | undefined,
  values: Partial<Record<PreviewValue, string>>,
) {
  const { header, body, footer, buttons } =
    WHATSAPP_APPROVED_TEMPLATES[language === "en" ? "en" : "zh_CN"][kind];
  const bodyValues = BODY_VALUES[kind].map((name) => escapeMarkup(values[name] ?? ""));
  return {
    header: header && substitutePositionalVariables(header, [values.business]),
    body: templateTextToHtml(substitutePositionalVariables(body, bodyValues)),
    footer: footer && templateTextToHtml(footer),
    buttons,
  };
}
