import type { ATTRIBUTE_FIELD_TYPE } from "../customers.ts";

/** What a customer or a booking holds for an attribute that the business defined. */
export interface CustomAttributeValue {
  fieldType: ATTRIBUTE_FIELD_TYPE;
  label: string;
  emoji?: string;
  value: unknown;
}

/** By attribute id. Older records hold the bare value. */
export type CustomAttributes = Record<string, CustomAttributeValue | string | number | boolean | null>;
