// The messages about an appointment: copies of the templates that the messaging provider has approved.
import type { WhatsappTemplateSettings } from "./records/WhatsappTemplateSettings.ts";

/**
 * Serves both as a list at run time and as the source of the type below. A kind added here stops
 * the records in this file from compiling until each of them, in both languages, has an entry for
 * it.
 */
export const WHATSAPP_TEMPLATE_KIND = [
  "confirmation",
  "reminder",
  "update",
  "cancellation",
  "pendingApproval",
] as const;
export type WHATSAPP_TEMPLATE_KIND = (typeof WHATSAPP_TEMPLATE_KIND)[number];

interface ApprovedTemplate {
  /** As the provider knows it. */
  name: string;
  /** Placeholders are numbered from {{1}}, in the header and in the body each. */
  header?: string;
  /**
   * The highest number must equal the length of the kind's list in `WHATSAPP_TEMPLATE_VALUES`: the
   * reminder has six values, so its body ends at {{6}}, the contact.
   */
  body: string;
  /**
   * Left out where a template has none, as in `pendingApproval`; `buttons` is likewise missing
   * from `cancellation`.
   */
  footer?: string;
  buttons?: string[];
}

/**
 * The order is the numbering: "business" at index 0 fills {{1}} and "contact" at index 6 fills
 * {{7}}. Moving an entry would put values under the wrong labels in each body that ends in
 * `DETAILS` or `DETAILS_ZH`.
 */
const ALL_VALUES = ["business", "date", "time", "service", "location", "note", "contact"] as const;
export type WhatsappTemplateValue = (typeof ALL_VALUES)[number];

/** What the placeholders of each body stand for, in their order. */
export const WHATSAPP_TEMPLATE_VALUES: Record<WHATSAPP_TEMPLATE_KIND, readonly WhatsappTemplateValue[]> = {
  confirmation: ALL_VALUES,
  reminder: ["business", "date", "time", "location", "note", "contact"],
  update: ALL_VALUES,
  cancellation: ["date", "time", "business"],
  pendingApproval: ALL_VALUES,
};

/** The setting that holds the business's note. */
export const WHATSAPP_TEMPLATE_NOTES = {
  confirmation: "cfm_custom_msg",
  reminder: "rmdr_custom_msg",
  update: "edit_custom_msg",
  cancellation: undefined,
  pendingApproval: "pending_approval_custom_msg",
} as const satisfies Record<WHATSAPP_TEMPLATE_KIND, keyof WhatsappTemplateSettings | undefined>;

const FOOTER = "This is an automated message. Please do not reply here.";
const EDIT_BUTTON = "View / Edit Appointment";
/**
 * Starts at {{2}} because the sentence before it in each body uses {{1}} for the business. The
 * line breaks at its start set it apart from that sentence, so it is appended without a space. It
 * fits only kinds that take `ALL_VALUES`; the reminder has no service, so its later numbers are
 * one lower and it spells out its own text.
 */
const DETAILS = `

*Appointment details*
Date: {{2}}
Time: {{3}}
Service: {{4}}

📍 Branch Location: {{5}}

📬 Note from business: {{6}}

If you have any questions, please contact the branch at {{7}}.`;

const FOOTER_ZH = "这是一条自动消息，请勿在此回复。";
const EDIT_BUTTON_ZH = "查看 / 修改预约";
/**
 * Must keep the numbers of `DETAILS`, since the order of values is held per kind and not per
 * language.
 */
const DETAILS_ZH = `

*预约详情*
日期：{{2}}
时间：{{3}}
服务：{{4}}

📍 分店位置：{{5}}

📬 商家留言：{{6}}

如有任何疑问，请联系分店：{{7}}。`;

/**
 * Both languages use the same template name for a kind, so a name alone does not identify a text:
 * the language key is needed too.
 */
export const WHATSAPP_APPROVED_TEMPLATES: Record<
  "en" | "zh_CN",
  Record<WHATSAPP_TEMPLATE_KIND, ApprovedTemplate>
> = {
  en: {
    confirmation: {
      name: "confirmation_v3",
      body: `Your appointment at *{{1}}* is confirmed.${DETAILS}`,
      footer: FOOTER,
      buttons: [EDIT_BUTTON],
    },
    reminder: {
      name: "reminder_v2",
      header: "Your appointment at {{1}} is coming！",
      body: `Your appointment at *{{1}}* is at *{{2}}, {{3}}*.

📍 Branch Location: {{4}}

📬 Note from business: {{5}}

Please let us know that you are coming with the button below.

If you have any questions, please contact the branch at {{6}}.`,
      footer: FOOTER,
      buttons: ["I'll be there!", EDIT_BUTTON],
    },
    update: {
      name: "modification_v3",
      body: `Your appointment at *{{1}}* has been updated.${DETAILS}`,
      footer: FOOTER,
      buttons: [EDIT_BUTTON],
    },
    cancellation: {
      name: "cancellation_v3",
      body: "Your appointment on {{1}}, {{2}} at {{3}} *has been cancelled*.",
      footer: FOOTER,
    },
    pendingApproval: {
      name: "booking_pending_approval_v2",
      header: "Appointment Requested",
      body: `Your appointment request at *{{1}}* has been submitted.${DETAILS}`,
      buttons: ["View Booking"],
    },
  },
  zh_CN: {
    confirmation: {
      name: "confirmation_v3",
      body: `您在 *{{1}}* 的预约已确认。${DETAILS_ZH}`,
      footer: FOOTER_ZH,
      buttons: [EDIT_BUTTON_ZH],
    },
    reminder: {
      name: "reminder_v2",
      header: "您在 {{1}} 的预约即将到来！",
      body: `您在 *{{1}}* 的预约时间是 *{{2}}，{{3}}*。

📍 分店位置：{{4}}

📬 商家留言：{{5}}

请点击下方按钮确认出席。

如有任何疑问，请联系分店：{{6}}。`,
      footer: FOOTER_ZH,
      buttons: ["我会准时到！", EDIT_BUTTON_ZH],
    },
    update: {
      name: "modification_v3",
      body: `您在 *{{1}}* 的预约已更新。${DETAILS_ZH}`,
      footer: FOOTER_ZH,
      buttons: [EDIT_BUTTON_ZH],
    },
    cancellation: {
      name: "cancellation_v3",
      body: "您于 {{1}} {{2}} 在 {{3}} 的预约*已取消*。",
      footer: FOOTER_ZH,
    },
    pendingApproval: {
      name: "booking_pending_approval_v2",
      header: "预约申请已提交",
      body: `您在 *{{1}}* 的预约申请已提交。${DETAILS_ZH}`,
      buttons: ["查看预约"],
    },
  },
};
