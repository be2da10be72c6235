/** A message that staff send by hand, with places such as {{customer_name}}. */
export interface ManualTemplate {
  /** "create" on a record that is not saved yet. */
  templateId: string;
  businessId?: string;
  templateType?: "BOOKING" | "RECEIPT" | "CUSTOMER";
  templateName?: string;
  /** Markup. */
  content?: string;
}
