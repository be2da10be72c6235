import type { SmartFormAttributeValue } from "../../../../contracts/records/SmartForm.ts";

/** Attributes that were of another type before hold something else. */
export const readSmartFormValue = (value: unknown): SmartFormAttributeValue =>
  typeof value === "object" && value !== null && !Array.isArray(value) ? value : {};
