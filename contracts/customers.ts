// The values that customers, their tags and their attributes carry on the wire.

export const TAG_PURPOSE = { CATALOGUES: "CATALOGUES", CUSTOMERS: "CUSTOMERS" } as const;
export type TAG_PURPOSE = keyof typeof TAG_PURPOSE;

export const ATTRIBUTE_FIELD_TYPE = {
  TEXT: "text",
  NUMBER: "number",
  DATE: "date",
  SELECT: "select",
  MULTI_SELECT: "multiSelect",
  BOOLEAN: "boolean",
  URL: "url",
  SIGNATURE: "signature",
  SMART_FORM: "smartForm",
} as const;
export type ATTRIBUTE_FIELD_TYPE = (typeof ATTRIBUTE_FIELD_TYPE)[keyof typeof ATTRIBUTE_FIELD_TYPE];
