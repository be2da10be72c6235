/*
 * Types how a business's booking attributes are read, replaced as a list and deleted one by one;
 * reading and replacing share one shape, so a list that was read can be changed and sent back.
 */
import type { BookingAttributesConfig } from "../records/CustomAttributeDefinition.ts";

export interface BookingAttributeCalls {
  "/business/{businessId}/booking-attribute-config": {
    get: { answer: BookingAttributesConfig };
    /** Replaces the whole list. */
    put: { body: BookingAttributesConfig; answer: BookingAttributesConfig };
  };
  "/business/{businessId}/booking-attributes/{attributeId}": { delete: object };
}
