import type { ATTRIBUTE_FIELD_TYPE } from "../customers.ts";
import type { SmartFormTemplate } from "./SmartForm.ts";

/** A field that a business adds to the records of its customers or bookings. */
export interface CustomAttributeDefinition {
  attributeId: string;
  label: string;
  emoji?: string;
  fieldType: ATTRIBUTE_FIELD_TYPE;
  required?: boolean;
  /** What there is to choose from, for the types that choose. */
  options?: string[];
  /** Only "active" ones are in use. */
  status?: string;
  hideWhenEmpty?: boolean;
  /** A missing value counts as true. */
  showInTooltip?: boolean;
  /** Whether a booking's quick view and cards show it. */
  showInSummary?: boolean;
  smartFormTemplate?: Partial<SmartFormTemplate>;
}

export interface CustomerAttributeConfig {
  customerAttributesConfig: CustomAttributeDefinition[];
}

export interface BookingAttributesConfig {
  bookingAttributesConfig?: CustomAttributeDefinition[];
}
