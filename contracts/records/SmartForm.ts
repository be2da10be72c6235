// Documents with places for texts and signatures, which staff fill in together with a customer.

export interface SmartFormTemplate {
  businessId: string;
  templateId: string;
  /** The template's id, "#v" and the version. */
  templateVersionId?: string;
  version?: number;
  formType?: "smart-form";
  name?: string;
  filename?: string;
  mimeType?: string;
  status?: "active" | "inactive";
  fieldDefinitions?: SmartFormFieldDefinition[];
  /** Where the document is; `url` says the same. */
  s3Key?: string;
  url?: string;
}

export interface SmartFormFieldDefinition {
  fieldId: string;
  label?: string;
  type: "text" | "signature";
  /** From 1. */
  pageNumber: number;
  position: SmartFormPosition;
  required?: boolean;
}

/** From the top left corner of the page, in its own units. */
export interface SmartFormPosition {
  x: number;
  y: number;
  width?: number;
  height?: number;
}

/** What was filled in at one place. */
export interface SmartFormAnnotation {
  fieldId: string;
  type: SmartFormFieldDefinition["type"];
  /** The text, or the signature as a picture in a data address. */
  content?: string;
  pageNumber?: number;
  position?: SmartFormPosition;
}

/** What a customer's attribute of this kind holds. */
export interface SmartFormAttributeValue {
  /** Missing as long as nothing is filled in. */
  status?: "draft" | "completed";
  annotations?: SmartFormAnnotation[];
  /** The document that was filled in, with the fields that it had then. Older answers do not know it. */
  template?: Partial<SmartFormTemplate>;
  updatedAt?: number;
  /** The saved response, and the document that was made of it. */
  responseId?: string;
  pdfUrl?: string;
  pdfS3Key?: string;
}

export interface SmartFormFieldValue {
  fieldId: string;
  value: string;
  filledAt: number;
  /** A member's id, or "unknown". */
  filledBy: string;
}

export interface SmartFormResponse {
  businessId: string;
  /** The customer's id, "-" and the attribute's: one for each customer and attribute. */
  responseId: string;
  templateId: string;
  formType: "smart-form";
  customerId: string;
  attributeId: string;
  status: "submitted" | "draft";
  mimeType: string;
  templateSnapshot: Pick<SmartFormTemplate, "name" | "s3Key" | "filename" | "fieldDefinitions">;
  fieldValues: SmartFormFieldValue[];
  /** The filled document; known once the response is saved. */
  url?: string;
  s3Key?: string;
}
