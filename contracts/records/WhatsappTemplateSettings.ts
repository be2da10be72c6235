/** The setting "WHATSAPP_T": what a branch may adapt of the messages that go out by themselves. */
export interface WhatsappTemplateSettings {
  settingId?: string;
  businessId?: string;
  /** Absent in the document of the whole business, which stands in for branches without their own. */
  branchId?: string;
  language?: "en" | "zh-CN";
  /** To the branch's place on a map. */
  branch_link?: string;
  /** The business's notes in the confirmation, the reminder, and so on. */
  cfm_custom_msg?: string;
  rmdr_custom_msg?: string;
  edit_custom_msg?: string;
  cancel_custom_msg?: string;
  pending_approval_custom_msg?: string;
}
